import type {AnalyticsConfig} from '#/core/config/groups/analytics'

/** The newspaper's property in the consent platform, and the ids of the vendors that need consent. */
export const consent: AnalyticsConfig['consent'] = {
  property: {accountId: 1000, propertyId: 10001, propertyName: 'quillet.reader', privacyManagerId: '100001'},
  vendorIds: {
    FIREBASE: '000000000000000000000001',
    FIREBASE_CRASHLYTICS: '000000000000000000000002',
    ADOBE: '000000000000000000000003',
    APPS_FLYER: '000000000000000000000004',
  },
  adVendorIds: {GAM: '000000000000000000000007', SCOREMEDIA: '000000000000000000000008'},
}

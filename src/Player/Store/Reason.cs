namespace VovUzorudid.Store;

/// <summary>Why a request to the payment store has failed.</summary>
public enum Reason
{
    None = 0,
    NetworkNotReachable = 2,
    AlreadyOnProcess = 3,
    InvalidProductId = 4,
    InvalidId = 5,

    /// <summary>The store doesn't know the article.</summary>
    NullProduct = 6,

    Unknown = 8,
    Uninitialized = 9,
    AlreadyInitialized = 10,
    PurchasingUnavailable = 11,
    NoProductsAvailable = 12,
    AppNotKnown = 13,
    ExistingPurchasePending = 15,
    ProductUnavailable = 16,
    SignatureInvalid = 17,
    UserCancelled = 18,
    PaymentDeclined = 19,
    DuplicateTransaction = 20,
}

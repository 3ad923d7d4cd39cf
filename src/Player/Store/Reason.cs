namespace VovUzorudid.Store;

/// <summary>Why nothing was bought.</summary>
public enum Reason
{
    None = 0,
    AlreadyOnProcess = 3,
    InvalidProductId = 4,
    Uninitialized = 9,
    ProductUnavailable = 16,
    UserCancelled = 18,
    PaymentDeclined = 19,
}

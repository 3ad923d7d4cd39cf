namespace VovUzorudid.Store;

/// <summary>Checks whether a request to the payment store is allowed.</summary>
internal static class IapValidator
{
    public static Reason ValidateInitialization(InitStateType state) => state switch
    {
        InitStateType.Initializing => Reason.AlreadyOnProcess,
        InitStateType.Initialized => Reason.AlreadyInitialized,
        _ => Reason.None,
    };

    /// <returns>The first reason that prevents the purchase, or <see cref="Reason.None"/>.</returns>
    public static Reason ValidatePurchase(TallymanInstance store, string shopItemId) =>
        store.InitState != InitStateType.Initialized ? Reason.Uninitialized
        : store.IsPurchasing ? Reason.AlreadyOnProcess
        : TallymanConfig.GetShopItemByID(shopItemId) is not { } item ? Reason.InvalidProductId
        : !item.IsSellable ? Reason.ProductUnavailable
        : Reason.None;
}

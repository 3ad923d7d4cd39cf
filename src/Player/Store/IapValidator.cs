namespace VovUzorudid.Store;

/// <summary>What has to be so before the payment store is asked for anything.</summary>
internal static class IapValidator
{
    public static Reason ValidateInitialization(InitStateType state) => state switch
    {
        InitStateType.Initializing => Reason.AlreadyOnProcess,
        InitStateType.Initialized => Reason.AlreadyInitialized,
        _ => Reason.None,
    };

    /// <returns>The first thing that stands in the way.</returns>
    public static Reason ValidatePurchase(TallymanInstance store, string shopItemId) =>
        store.InitState != InitStateType.Initialized ? Reason.Uninitialized
        : store.IsPurchasing ? Reason.AlreadyOnProcess
        : TallymanConfig.GetShopItemByID(shopItemId) is not { } item ? Reason.InvalidProductId
        : !item.IsSellable ? Reason.ProductUnavailable
        : Reason.None;
}

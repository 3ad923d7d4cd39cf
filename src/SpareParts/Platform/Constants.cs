namespace VovUzorudid.Core;

public static class Constants
{
    public static readonly IReadOnlyDictionary<StoreType, string> StoreLabels =
        Enum.GetValues<StoreType>().ToDictionary(store => store, store => store.ToLabel());

    public static readonly IReadOnlyDictionary<StoreType, string> StoreAbbr =
        Enum.GetValues<StoreType>().ToDictionary(store => store, store => store.ToAbbr());
}

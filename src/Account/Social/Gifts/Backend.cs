using Coppermere.Account;

namespace VovUzorudid.Frostbell;

/// <summary>Asks the server that has gifts for accounts. Null is no answer, for whatever reason.</summary>
public static class Backend
{
    private static State Here => GameLoop.Current.The<State>();

    /// <summary>What waits for the account of the session.</summary>
    public static Task<LoadItemsResult?> LoadItems(string apiKey) => Here.Client.CallIn<LoadItemsResult>(apiKey, Here.Config.Url + "/LoadItems");

    /// <summary>Strikes it off the list.</summary>
    public static Task<ReceiveItemsResult?> ReceiveItems(string apiKey, ReceiveItemsParam param) =>
        Here.Client.CallIn<ReceiveItemsResult>(apiKey, Here.Config.Url + "/ReceiveItems", param);

    /// <summary>Strikes all of them off, or none.</summary>
    public static Task<ReceiveMultipleItemsResult?> ReceiveMultipleItems(string apiKey, ReceiveMultipleItemsParam param) =>
        Here.Client.CallIn<ReceiveMultipleItemsResult>(apiKey, Here.Config.Url + "/ReceiveMultipleItems", param);

    private sealed class State
    {
        public State() => Client = new("Frostbell", Config.TimeOutSec);

        public FrostbellConfig Config { get; } = FrostbellConfig.Config;
        public BackendClient Client { get; }
    }
}

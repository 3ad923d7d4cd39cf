using Coppermere.Account;
using VelModule.SimpleJsonBase;

namespace VovUzorudid.Frostbell;

/// <summary>Asks the server that has gifts for accounts. Null is no answer, for whatever reason.</summary>
public static class Backend
{
    private static State Here => GameLoop.Current.The<State>();

    /// <summary>What waits for the account of the session.</summary>
    public static Task<LoadItemsResult?> LoadItems(string apiKey) => Call<LoadItemsResult>(apiKey, "/LoadItems", "");

    /// <summary>Strikes it off the list.</summary>
    public static Task<ReceiveItemsResult?> ReceiveItems(string apiKey, ReceiveItemsParam param) =>
        Call<ReceiveItemsResult>(apiKey, "/ReceiveItems", SimpleJsonConverter.Serialize(param));

    /// <summary>Strikes all of them off, or none.</summary>
    public static Task<ReceiveMultipleItemsResult?> ReceiveMultipleItems(string apiKey, ReceiveMultipleItemsParam param) =>
        Call<ReceiveMultipleItemsResult>(apiKey, "/ReceiveMultipleItems", SimpleJsonConverter.Serialize(param));

    private static Task<T?> Call<T>(string apiKey, string path, string body) where T : class
    {
        Here.Client.SetHeader("apiKey", apiKey);
        return Here.Client.CallRestApi<T>(Here.Config.Url + path, body);
    }

    private sealed class State
    {
        public State() => Client = new("Frostbell", Config.TimeOutSec);

        public FrostbellConfig Config { get; } = FrostbellConfig.Config;
        public BackendClient Client { get; }
    }
}

using Coppermere.Account;

namespace VovUzorudid.Frostbell;

/// <summary>Calls the gift server. All calls return null if no valid answer arrives.</summary>
public static class Backend
{
    private static State Current => GameLoop.Current.GetSingleton<State>();

    public static Task<LoadItemsResult?> LoadItems(string apiKey) => Current.Client.CallWithSession<LoadItemsResult>(apiKey, Current.Config.Url + "/LoadItems");

    /// <summary>Removes a gift from the server's list.</summary>
    public static Task<ReceiveItemsResult?> ReceiveItems(string apiKey, ReceiveItemsParam param) =>
        Current.Client.CallWithSession<ReceiveItemsResult>(apiKey, Current.Config.Url + "/ReceiveItems", param);

    /// <summary>Removes several gifts from the server's list: all of them or none.</summary>
    public static Task<ReceiveMultipleItemsResult?> ReceiveMultipleItems(string apiKey, ReceiveMultipleItemsParam param) =>
        Current.Client.CallWithSession<ReceiveMultipleItemsResult>(apiKey, Current.Config.Url + "/ReceiveMultipleItems", param);

    private sealed class State
    {
        public State() => Client = new("Frostbell", Config.TimeOutSec);

        public FrostbellConfig Config { get; } = FrostbellConfig.Config;
        public BackendClient Client { get; }
    }
}

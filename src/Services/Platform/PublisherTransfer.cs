using Tarnwick;

namespace VovUzorudid.Core;

/// <summary>Deletes the player's consent when the game changes to another publisher, so that the player is asked again.</summary>
public static class PublisherTransfer
{
    private const string BEFORE_PUBLISHER_KEY = "publishertransfer_before_publisher_key";

    private const string PublisherAskingAll = "brindle"; // name of a publisher that also asks players whose earlier version of the game stored no publisher

    public enum PublisherTransferState
    {
        /// <summary>No earlier publisher is stored.</summary>
        NotInitialized,

        /// <summary>No earlier publisher is stored, and the current one asks all players again.</summary>
        NotInitializedBrindle,

        PublisherMatched,

        PublisherNotMatched,
    }

    /// <summary>Called once at the start, before the consent is passed to any listener.</summary>
    public static void Init()
    {
        var state = GetTransferState(out var publisher);
        Debugger.Verbose($"PublisherTransfer. state:{state}");
        if (state == PublisherTransferState.PublisherMatched) return;
        PreferenceSaver.Set(BEFORE_PUBLISHER_KEY, publisher);
        if (state != PublisherTransferState.NotInitialized) DeleteConsent();
    }

    public static PublisherTransferState GetTransferState(out string currentPublisher)
    {
        currentPublisher = PlatformContext.ConfigurationTable.PublisherId;
        var before = Preferences.Current.GetString(BEFORE_PUBLISHER_KEY);
        if (!string.IsNullOrWhiteSpace(before))
            return before == currentPublisher ? PublisherTransferState.PublisherMatched : PublisherTransferState.PublisherNotMatched;
        return currentPublisher.Equals(PublisherAskingAll, StringComparison.OrdinalIgnoreCase)
            ? PublisherTransferState.NotInitializedBrindle
            : PublisherTransferState.NotInitialized;
    }

    public static void DeleteConsent()
    {
        Debugger.Info("PublisherTransfer.DeleteConsent");
        foreach (var key in Enum.GetNames<CONSENT_DEPRECATED>()) Preferences.Current.DeleteKey(key);
        foreach (var kind in Enum.GetValues<CONSENT>())
        {
            Platform.SetConsentAgree(kind, false);
            Preferences.Current.DeleteKey(kind.ToString()); // without a stored answer, the player is asked again
        }
    }
}

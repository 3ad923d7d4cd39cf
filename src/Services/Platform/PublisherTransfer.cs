using Tarnwick;

namespace VovUzorudid.Core;

/// <summary>When another publisher takes the game over, the player is asked anew what he agrees to.</summary>
public static class PublisherTransfer
{
    private const string BEFORE_PUBLISHER_KEY = "publishertransfer_before_publisher_key";

    private const string AsksAllAnew = "brindle"; // also those who come from a version that kept no publisher

    public enum PublisherTransferState
    {
        /// <summary>Nobody knows yet who published the game before.</summary>
        NotInitialized,

        /// <summary>The same, under a publisher who asks all players anew.</summary>
        NotInitializedBrindle,

        PublisherMatched,

        PublisherNotMatched,
    }

    /// <summary>Once a start, before anybody hears what the player has agreed to.</summary>
    public static void Init()
    {
        var state = GetTransferState(out var publisher);
        Debugger.Verbose($"PublisherTransfer. state:{state}");
        if (state == PublisherTransferState.PublisherMatched) return;
        Remember.Set(BEFORE_PUBLISHER_KEY, publisher);
        if (state != PublisherTransferState.NotInitialized) DeleteConsent();
    }

    public static PublisherTransferState GetTransferState(out string currentPublisher)
    {
        currentPublisher = PlatformContext.ConfigurationTable.PublisherId;
        var before = Preferences.Current.GetString(BEFORE_PUBLISHER_KEY);
        if (!string.IsNullOrWhiteSpace(before))
            return before == currentPublisher ? PublisherTransferState.PublisherMatched : PublisherTransferState.PublisherNotMatched;
        return currentPublisher.Equals(AsksAllAnew, StringComparison.OrdinalIgnoreCase)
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
            Preferences.Current.DeleteKey(kind.ToString()); // nobody has answered the new one
        }
    }
}

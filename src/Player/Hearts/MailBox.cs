using VovUzorudid.Store;

namespace HeartSystem;

/// <summary>Lives that were given to the player. They wait here, so that none is lost while the player's lives are full.</summary>
public static class MailBox
{
    private const string SavedHeartCountKey = "MAILBOX_HEART_COUNT_KEY";

    public static int SavedHeartCount
    {
        get => Preferences.Current.GetInt(SavedHeartCountKey);
        set => PreferenceSaver.Set(SavedHeartCountKey, Math.Max(0, value));
    }

    public static void AddSavedHeart(int howMany) => SavedHeartCount += howMany;

    public static void SaveData(UGD data) => data.mbh = SavedHeartCount;

    public static void LoadData(UGD data) => SavedHeartCount = data.mbh;

    /// <summary>Takes one life out. Returns false if there is none, or if the player's lives are full.</summary>
    public static bool UseSavedHeart()
    {
        if (SavedHeartCount == 0 || HeartManager.IsFull) return false;
        SavedHeartCount--;
        Wallet.Gain(Items.Heart, 1, "Inbox");
        Wallet.Save(); // also uploads the change, so that the player's other computers don't offer this life again
        return true;
    }
}

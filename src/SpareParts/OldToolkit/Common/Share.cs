namespace TWCommon;

/// <summary>The doors of a feature that is gone. Scenes may still call them: nothing happens.</summary>
public static class Share
{
    public static void SendFeedback() { }

    public static void ShowPrivacyPolicyNotice() { }
}

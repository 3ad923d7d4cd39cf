namespace TWCommon;

/// <summary>Entry points of a removed feature. Scenes may still call them, but they do nothing.</summary>
public static class Share
{
    public static void SendFeedback() { }

    public static void ShowPrivacyPolicyNotice() { }
}

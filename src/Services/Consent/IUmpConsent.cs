namespace VovUzorudid.Ump;

/// <summary>Shows the consent form for personalized ads, where the law requires one.</summary>
public interface IUmpConsent
{
    Task<UmpResult> Show();

    /// <summary>Lets the player change an earlier answer.</summary>
    Task<UmpResult> ShowAgain();
}

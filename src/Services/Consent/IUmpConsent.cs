namespace VovUzorudid.Ump;

/// <summary>Asks whether adverts may be chosen for the player, where the law wants it.</summary>
public interface IUmpConsent
{
    Task<UmpResult> Show();

    /// <summary>The player wants to change his answer.</summary>
    Task<UmpResult> ShowAgain();
}

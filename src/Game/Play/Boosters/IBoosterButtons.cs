namespace Custom;

/// <summary>Buttons for selecting boosters.</summary>
public interface IBoosterButtons
{
    /// <summary>Raised when the player has selected, deselected or used a booster.</summary>
    event Action? Changed;

    /// <summary>Returns null if the booster isn't offered here.</summary>
    Thing? GetButton(BoosterType type);
}

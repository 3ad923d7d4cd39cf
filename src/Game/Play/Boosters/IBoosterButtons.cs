namespace Custom;

/// <summary>Buttons by which the player chooses boosters.</summary>
public interface IBoosterButtons
{
    /// <summary>The player has chosen or used one, or laid it aside.</summary>
    event Action? Changed;

    /// <summary>Null for one that isn't offered there.</summary>
    Thing? GetButton(BoosterType type);
}

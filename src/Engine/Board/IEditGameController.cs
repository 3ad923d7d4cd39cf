namespace Dovudaz;

/// <summary>The level editor's board.</summary>
public interface IEditGameController : IGameController
{
    /// <summary>The designer's notes; null if the level has none.</summary>
    string? Description { get; set; }

    /// <summary>Display of the editor; null without a window.</summary>
    IEditGameView? View { get; }
}

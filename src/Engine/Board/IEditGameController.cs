namespace Dovudaz;

/// <summary>The level editor's board.</summary>
public interface IEditGameController : IGameController
{
    /// <summary>The designer's notes; null until a level brings some.</summary>
    string? Description { get; set; }

    /// <summary>Shows it; null where nobody looks on.</summary>
    IEditGameView? View { get; }
}

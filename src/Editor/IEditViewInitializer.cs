namespace Dovudaz.View;

/// <summary>Game functions that the editor needs. The program implements them, so that the editor doesn't depend on the game's pages.</summary>
public interface IEditViewInitializer
{
    /// <summary>Provides the pieces, goals and settings of levels.</summary>
    IGameInitializer GameInitializer { get; }

    /// <summary>Entities in the palette.</summary>
    IReadOnlyList<Entity> ForPlacementEntities { get; }

    /// <summary>Opens the popups for pieces that have more settings than the board can show.</summary>
    IPopupCreator PopupCreator => LevelEditorPopupCreator.Instance;

    /// <summary>Returns the initializer of the game for which a level was written. Null if that is this game.</summary>
    /// <exception cref="FormatException">There is no such game.</exception>
    IEditViewInitializer? For(string levelText) => null;

    /// <summary>Plays the open level, which has no unsaved edits. Afterwards the editor appears again as it was.</summary>
    void Play(EditView editor);
}

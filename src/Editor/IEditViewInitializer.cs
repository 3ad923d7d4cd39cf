namespace Dovudaz.View;

/// <summary>What the editor asks of the game. The program fills it, so that the editor needs to know no page of it.</summary>
public interface IEditViewInitializer
{
    /// <summary>Whose pieces, goals and settings levels are made of.</summary>
    IGameInitializer GameInitializer { get; }

    /// <summary>What lies in the palette.</summary>
    IReadOnlyList<Entity> ForPlacementEntities { get; }

    /// <summary>Opens the boxes of pieces that hold more than a board can show.</summary>
    IPopupCreator PopupCreator => LevelEditorPopupCreator.Instance;

    /// <summary>The one of the game that a level is written for; null when that is this one.</summary>
    /// <exception cref="FormatException">There is no such game.</exception>
    IEditViewInitializer? For(string levelText) => null;

    /// <summary>Plays the level that is open there, as its file has it. Afterwards the designer is back where he was.</summary>
    void Play(EditView editor);
}

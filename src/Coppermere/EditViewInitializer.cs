using Coppermere.Stage;
using Custom;
using Dovudaz;
using Dovudaz.BaseSerializer;
using Dovudaz.View;
#if !PLAYERS
using Custom.Trials;
#endif

namespace Coppermere;

/// <summary>Tells the level editor for which game it edits levels. Development builds can also edit levels for games with other rules.</summary>
internal sealed class EditViewInitializer(CustomGameInitializer game) : IEditViewInitializer
{
    public EditViewInitializer() : this(new())
    {
    }

    public IGameInitializer GameInitializer => game;

    public IReadOnlyList<Entity> ForPlacementEntities { get; } = game.ForPlacementEntities;

#if !PLAYERS
    public IEditViewInitializer? For(string levelText) =>
        TrialGames.GameOf(levelText) is var other && other.Name != game.Name ? new EditViewInitializer(other) : null;
#endif

    /// <summary>Plays the edited level. Hides the editor in the meantime, so that its level, tool and undo history are kept.</summary>
    public void Play(EditView editor)
    {
        var level = LevelConverter.Save(editor.Inspector.EditGameController);
        var trial = TrialPlay.Build(level, editor.FileManager.LevelIndex, ReturnToEditor, game: game.CreateNew());
#if !PLAYERS
        TrialGames.AddHandlers(trial.FindBelow<PlayGameView>()!, game);
#endif
        editor.Thing.Active = false;
        World.Current.Scenes.Active.Root.Add(trial);

        void ReturnToEditor(TrialResult? result)
        {
            editor.Thing.Active = true;
            if (result is null) return;
            var (title, message) = result.IsWon ? ("Won", $"Moves left: {result.MovesLeft}") : ("Lost", $"Still to do: {result.GoalsLeft}");
            PopupUtility.ShowMessageBox(title, message, "OK").Forget();
        }
    }
}

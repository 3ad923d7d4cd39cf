using Coppermere.Stage;
using Custom;
using Dovudaz;
using Dovudaz.BaseSerializer;
using Dovudaz.View;
#if !PLAYERS
using Custom.Trials;
#endif

namespace Coppermere;

/// <summary>Lends a game to its level editor: this one, and where the game is made also those of other rules.</summary>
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

    /// <summary>The editor only steps aside: its level, its tool and all that can be taken back are there afterwards.</summary>
    public void Play(EditView editor)
    {
        var level = LevelConverter.Save(editor.Inspector.EditGameController);
        var trial = TrialPlay.Build(level, editor.Desk.LevelIndex, GoOn, game: game.Another());
#if !PLAYERS
        TrialGames.Dress(trial.FindBelow<PlayGameView>()!, game);
#endif
        editor.Thing.Active = false;
        World.Current.Scenes.Active.Root.Add(trial);

        void GoOn(TrialResult? result)
        {
            editor.Thing.Active = true;
            if (result is null) return;
            var (title, message) = result.IsWon ? ("Won", $"Moves left: {result.MovesLeft}") : ("Lost", $"Still to do: {result.ToDo}");
            PopupUtility.ShowMessageBox(title, message, "OK").Forget();
        }
    }
}

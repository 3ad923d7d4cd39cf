using Coppermere.Stage;
using Custom;
using Dovudaz;
using Dovudaz.BaseSerializer;
using Dovudaz.View;

namespace Coppermere;

/// <summary>Lends the game to its level editor.</summary>
internal sealed class EditViewInitializer : IEditViewInitializer
{
    private readonly CustomGameInitializer _game = new();

    public EditViewInitializer() => ForPlacementEntities = _game.ForPlacementEntities;

    public IGameInitializer GameInitializer => _game;

    public IReadOnlyList<Entity> ForPlacementEntities { get; }

    /// <summary>The editor only steps aside: its level, its tool and all that can be taken back are there afterwards.</summary>
    public void Play(EditView editor)
    {
        var trial = TrialPlay.Build(LevelConverter.Save(editor.Inspector.EditGameController), editor.Desk.LevelIndex, () => editor.Thing.Active = true);
        editor.Thing.Active = false;
        World.Current.Scenes.Active.Root.Add(trial);
    }
}

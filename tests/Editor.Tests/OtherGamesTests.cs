using Custom.Trials;
using Dovudaz.BaseSerializer;
using Dovudaz.View;

namespace Custom.Tests;

/// <summary>Levels of games with other rules.</summary>
public sealed class OtherGamesTests
{
    [Test]
    public void Each_level_opens_with_the_entities_of_its_game_and_is_saved_unchanged()
    {
        var trials = LevelFolder.At(Path.Combine(LevelFolder.OfProject()!.Path, "obstacles", "trials"));
        var copies = Directory.CreateTempSubdirectory("levels");
        using GameStage screen = new();
        screen.World.Scenes.Active.Root.Add(new EditView(new GameEditor(new()), trials, 1));
        screen.Step(3);
        List<string?> games = [];
        for (var level = 1; trials.Has(level); level++)
        {
            var editor = screen.World.Scenes.Active.Root.FindBelow<EditView>()!;
            var (board, game) = (editor.Inspector.EditGameController, editor.Initializer.GameInitializer);
            games.Add(game.Name);
            var kinds = board.Tiles.SelectMany(tile => tile.Entities.ToArray()).Select(entity => entity.Index);
            Assert.That(kinds.Except(editor.Initializer.ForPlacementEntities.Select(entity => entity.Index)), Is.Empty);
            var text = trials.TextOf(level);
            Assert.That(new TextLevelFolder(copies.FullName).Write(1, LevelConverter.Save(board), game, text), Is.EqualTo(text));
            editor.Inspector.Modified = true;
            Assert.That(screen.World.App.MayClose(), Is.False, "the window stays open until the edits are saved");
            editor.Inspector.Modified = false;
            _ = editor.FileManager.MoveNextLevel();
            screen.Step(3);
        }

        Assert.That(games, Is.EqualTo(new[] { "bosses", "dynamic", "tapping" }));
    }

    [Test]
    public void The_way_back_to_the_game_stays_when_a_level_of_another_game_opens()
    {
        using GameStage screen = new();
        var trials = LevelFolder.At(Path.Combine(LevelFolder.OfProject()!.Path, "obstacles", "trials"));
        EditView first = new(new GameEditor(new()), trials, 1);
        Thing back = new("Back to the game");
        first.Thing.Add(back);
        screen.World.Scenes.Active.Root.Add(first);
        screen.Step(3);
        Assert.That((first.Thing.IsDestroyed, back.IsLive, back.FindAbove<EditView>()),
            Is.EqualTo((true, true, screen.World.Scenes.Active.Root.FindBelow<EditView>())));
    }

    private sealed class GameEditor(CustomGameInitializer game) : IEditViewInitializer
    {
        public IGameInitializer GameInitializer => game;

        public IReadOnlyList<Entity> ForPlacementEntities { get; } = game.ForPlacementEntities;

        public IEditViewInitializer? For(string levelText) =>
            TrialGames.GameOf(levelText) is var other && other.Name != game.Name ? new GameEditor(other) : null;

        public void Play(EditView editor)
        {
        }
    }
}

using Coppermere.Stage;
using Custom;
using Dovudaz;
using Dovudaz.View;

namespace Coppermere.Gallery.Editor;

/// <summary>The level editor, at levels of this project. What it saves here is gone.</summary>
internal static class EditorExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        Level(42, "a level being edited; --width 1440 shows it in a wide window"),
        Level(20, "a board with many kinds of obstacles"),
        new("editor/question", "a question above the editor", world =>
        {
            Open(world, 42);
            PopupUtility.ShowMessageBox("Not saved yet", "This level has changed. Save it first?", "Save", "Don't save").Forget();
        }),
    ];

    private static Exhibit Level(int level, string what) => new($"editor/{level}", what, world => Open(world, level));

    private static void Open(World world, int level)
    {
        EffectBook.Register(world);
        var copy = Directory.CreateTempSubdirectory("levels").FullName;
        var own = LevelFolder.OfProject() ?? throw new InvalidOperationException("The levels of the project aren't there.");
        foreach (var near in (int[])[1, level]) File.Copy(own.FileOf(near), Path.Combine(copy, Path.GetFileName(own.FileOf(near))), overwrite: true);
        world.Scenes.Active.Root.Add(new EditView(new Player(), LevelFolder.At(copy), level));
    }

    private sealed class Player : IEditViewInitializer
    {
        private readonly CustomGameInitializer _game = new();

        public IGameInitializer GameInitializer => _game;

        public IReadOnlyList<Entity> ForPlacementEntities => _game.ForPlacementEntities;

        public void Play(EditView editor) => PopupUtility.ShowMessageBox("Play", "Only the game itself can play levels.", "OK").Forget();
    }
}

using Coppermere.Stage;
using Custom;
using Custom.Trials;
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
        Level(96, "a tall level, of which players see one part after the other"),
        new("editor/panels", "all panels, also those that no level of ours needs; --width 1180", ShowPanels),
        (Level(20, "the goals that a level can have") with { Name = "editor/goals", Seconds = 2 })
            .Click(world => world.Scenes.Active.Root.FindBelow<ClearInfoComponent>()!.Thing.FindBelow<Choice>()!.Thing.WorldPosition),
        new("editor/question", "a question above the editor", world =>
        {
            Open(world, 42);
            PopupUtility.ShowMessageBox("Not saved yet", "This level has changed. Save it first?", "Save", "Don't save").Forget();
        }),
    ];

    /// <summary>The panels stand beside each other, all open, at a level that has a use for each.</summary>
    private static void ShowPanels(World world)
    {
        EffectBook.Register(world);
        EditInspector inspector = new(new(new BossGame()), LevelFolder.OfProject()!);
        inspector.LoadLevel(96);
        var sheet = new Thing("Sheet", new Box(1180, 1220), new Canvas(), new Image("edit_ground")) { Scale = new(0.01f) };
        world.Scenes.Active.Root.Add(sheet);
        var (x, y) = (0f, 0f);
        foreach (var panel in AllPanels.For(inspector).Select(make => make()).OfType<GlobalSettingEditorUI>().DistinctBy(panel => panel.GetType()))
        {
            panel.IsFolded = false;
            var size = panel.Thing.Box!.Size;
            if (y + size.Y > 1200) (x, y) = (x + 386, 0);
            sheet.Add(panel);
            panel.Thing.Position = new(-580 + x + size.X / 2, 600 - y - size.Y / 2);
            y += size.Y + 8;
        }
    }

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

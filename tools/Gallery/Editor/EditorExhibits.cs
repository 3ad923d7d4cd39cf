/*
 * Shows the level editor in various situations, each set up by code in place of a user. Most
 * exhibits go through Open, which copies the levels they need to a temporary folder and puts an
 * EditView on the copy. An overload waits until the editor exists and then passes it to a prepare
 * action, which edits the board, selects tiles or simulates the mouse and keyboard. ShowPanels
 * does without an EditView and places the panels on a sheet of its own.
 */
using Coppermere.Stage;
using Custom;
using Custom.Trials;
using Dovudaz;
using Dovudaz.View;
using VelModule.Revertix;

namespace Coppermere.Gallery.Editor;

/// <summary>The level editor with levels of this project. Changes are saved only to temporary copies.</summary>
internal static class EditorExhibits
{
    /// <summary>
    /// The goals exhibit opens the same level as the one for level 20, so it replaces the name to
    /// keep the two apart.
    /// </summary>
    public static IEnumerable<Exhibit> All =>
    [
        Level(42, "an open level; --width 1440 shows it in a wide window"),
        Level(20, "a board with many kinds of obstacles"),
        Level(96, "a tall level that scrolls in the game"),
        new("editor/panels", "all panels, including panels that the game's levels don't need; --width 1180", ShowPanels),
        (Level(20, "the goals that a level can have") with { Name = "editor/goals", Seconds = 2 })
            .Click(world => world.Scenes.Active.Root.FindBelow<ClearInfoComponent>()!.Thing.FindBelow<DropDown>()!.Thing.WorldPosition),
        new("editor/question", "a question in front of the editor", world =>
        {
            Open(world, 42);
            PopupUtility.ShowMessageBox("Not saved yet", "This level has changed. Save it first?", "Save", "Don't save").Forget();
        }),
        new("editor/check", "the problems that the checks have found in a level", world => Open(world, 42, editor =>
        {
            var board = editor.Inspector.EditGameController;
            editor.Inspector.Edit(() => new EntrancePortal(Direction.DOWN, 4).Apply(board, board.GetTile(4, 3)));
            editor.Inspector.Edit(() => new Puzzle(1, 1).Apply(board, board.GetTile(5, 2)));
            // Replaces the first goal of the level, so the level must have at least one. The check
            // comes last, after all three changes.
            board.Missions[0] = new DestroyEntityMission(new TreasurePiece()) { Parameter = { Goal = 3 } };
            editor.FileManager.CheckLevel();
        })),
        new("editor/machine", "the settings of a machine", world => Open(world, 42, editor =>
        {
            var tile = editor.Inspector.EditGameController.GetTile(2, 4)!;
            // The piece must be on the tile before the popup opens, since the popup is about what
            // the tile holds.
            new CreatorPiece().Apply(editor.Inspector.EditGameController, tile);
            OpenPieceChoice(world, editor, tile);
        })),
        new("editor/stump", "the colors of a stump", world => Open(world, 42, editor =>
        {
            var board = editor.Inspector.EditGameController;
            new CustomCollectColorPiece(board.Initializer.ColorNames, [0, 3, 1]).Apply(board, board.GetTile(6, 2));
            OpenPieceChoice(world, editor, board.GetTile(7, 2)!);
        })),
        new("editor/palette", "the end of the palette, with a tooltip; --width 1440", world => Open(world, 42, editor =>
        {
            // Puts the mouse 120 units inside the left edge of the editor, over the palette, so
            // that the wheel steps below scroll the palette and not the board.
            world.Input.ReportMove(editor.Thing.PointToWorld(new(-editor.Thing.Box!.Size.X / 2 + 120, 0)));
            for (var step = 0; step < 40; step++) world.Input.ReportWheel(-1);
            ShowTip().Forget();

            async Task ShowTip()
            {
                // Gives the scrolling time to finish. The position of the entry is read after the
                // wait, because scrolling moves it; a tooltip needs the mouse exactly there.
                await world.Waits.Seconds(0.65f);
                var palette = editor.Thing.FindAllBelow<EditTool>().Single().Thing;
                world.Input.ReportMove(palette.FindAllBelow<Touchable>().First(entry => entry.Thing.Name == "NORMAL_CONVEYOR").Thing.WorldPosition);
            }
        })),
        new("editor/keys", "the list of keyboard shortcuts; --width 1440", world => Open(world, 42, _ => EditView.ShowKeys())),
        new("editor/selection", "copied tiles, their new position, and the coordinates of the tiles", world => Open(world, 42, Select)),
        new("editor/minimap", "the minimap of a tall level over the palette, with its areas", world => Open(world, 96, editor =>
        {
            editor.MiniMap.IsOn = true;
            editor.Board.Zoom(4, default);
        })),
        new("editor/symbols", "symbols for designers: numbers, entrances and exits, hidden gates", world => Open(world, 1, DrawSymbols)),
    ];

    /// <summary>Shows all panels of the level editor, unfolded and side by side. Only the game with bosses has all of these settings.</summary>
    private static void ShowPanels(World world)
    {
        EffectLibrary.Register(world);
        LevelFileManager files = new(new(new(new BossGame())), LevelFolder.OfProject()!);
        // Loaded before the panels are made, as they are created for the level in this file
        // manager.
        files.LoadLevel(96);
        var sheet = new Thing("Sheet", new Box(1180, 1220), new Canvas(), new Image("edit_ground")) { Scale = new(0.01f) };
        world.Scenes.Active.Root.Add(sheet);
        var (x, y) = (0f, 0f);
        // AllPanels gives functions that make panels. Of the results, only panels for global
        // settings are kept, and just the first of each type.
        foreach (var panel in AllPanels.For(files).Select(make => make()).OfType<GlobalSettingEditorUI>().DistinctBy(panel => panel.GetType()))
        {
            // Unfolded before its size is read, because the layout needs the height of the open
            // panel.
            panel.IsFolded = false;
            var size = panel.Thing.Box!.Size;
            // Panels fill a column from the top. One that would end below 1200 starts the next
            // column, 386 further right.
            if (y + size.Y > 1200) (x, y) = (x + 386, 0);
            sheet.Add(panel);
            // Converts from the upper left corner to the center of the panel, in a sheet whose
            // origin is its middle. The first panel, if 370 by 200, goes to (-395, 500). The sheet
            // is 1180 by 1220, which leaves a margin of 10 at the left and top.
            panel.Thing.Position = new(-580 + x + size.X / 2, 600 - y - size.Y / 2);
            y += size.Y + 8;
        }
    }

    private static Exhibit Level(int level, string description) => new($"editor/{level}", description, world => Open(world, level));

    /// <summary>
    /// Returns before prepare has run. The editor is looked up after a short wait, when it has had
    /// time to build its views; actions that need a tile view or the palette would come too early
    /// without it.
    /// </summary>
    private static void Open(World world, int level, Action<EditView> prepare)
    {
        Open(world, level);
        Later().Forget();

        async Task Later()
        {
            await world.Waits.Seconds(0.2f);
            prepare(world.Scenes.Active.Root.FindBelow<EditView>()!);
        }
    }

    // Moves the mouse to the tile first, because the key C opens the popup for the tile under the mouse.
    private static void OpenPieceChoice(World world, EditView editor, Tile tile)
    {
        world.Input.ReportMove(editor.Board.GetTileView(tile)!.Thing.WorldPosition);
        Later().Forget();

        async Task Later()
        {
            // The pauses let the editor notice the new mouse position before the key goes down,
            // and the pressed key before it goes up again.
            await world.Waits.Seconds(0.1f);
            world.Input.ReportKeyDown(Key.C);
            await world.Waits.Seconds(0.1f);
            world.Input.ReportKeyUp(Key.C);
        }
    }

    private static void Select(EditView editor)
    {
        var board = editor.Inspector.EditGameController;
        editor.Selection.Click(board.GetTile(3, 4)!, adds: false);
        editor.Selection.SelectTileRangeFromCursor(board.GetTile(5, 3)!);
        // Must come before the next click, which replaces the selection: the range from (3, 4) to
        // (5, 3) is copied, and (1, 2) is the new position.
        CopyAndPasteHelper.Copy();
        editor.Selection.Click(board.GetTile(1, 2)!, adds: false);
        editor.Board.ShowCoordinate();
    }

    private static void DrawSymbols(EditView editor)
    {
        var board = editor.Inspector.EditGameController;
        // Neighboring positions are listed in the order in which a user would drag over them,
        // since DragFinished receives the tiles in this order.
        Draw(new NormalConveyor(PathType.NONE, Direction.NONE, Direction.NONE, targetIndex: 2), (1, 1), (2, 1), (3, 1), (3, 2), (3, 3));
        Draw(new RemovableRoad(Direction.NONE, Direction.NONE), (5, 1), (6, 1), (6, 2), (6, 3));
        Draw(new CustomRollUp(PathType.NONE, Direction.NONE, Direction.NONE), (1, 5), (2, 5), (3, 5));
        Draw(new ClockwiseConveyor(PathType.NONE, Direction.NONE, Direction.NONE), (4, 4));
        Draw(new EntrancePortal(Direction.DOWN, 3), (1, 3));
        Draw(new ExitPortal(Direction.UP, 3) { DisplayType = (int)PortalType.Invisible }, (2, 3));
        Draw(new GroupBlockerPiece(1), (4, 7), (5, 7));
        Draw(new TurnOnPiece(1), (6, 7));
        Draw(new SwitchPanel(1), (6, 5));
        Draw(new DirectionClearBlockerPiece(5, CustomColorIndex.BLUE, Direction.UP, width: 1, height: 2), (0, 3));
        Draw(new DropDirectionModifier(Direction.LEFT), (2, 7));
        // Without a creator on the board, the symbols drawn so far remain and the rest is skipped.
        if (board.Tiles.Find(tile => tile.HasCreator()) is not { } top || top.GetEntity<Creator>() is not { } creator) return;
        foreach (var detail in board.Initializer.CreatorEntities.Take(4)) creator.Select(detail.Entity, true);
        // The creator was changed directly, so the board has to be told.
        board.OnChangeEntity(top, creator);

        // Imitates a drag with the mouse: the same entity is applied to one tile after another,
        // and DragFinished is called once at the end with all of them. Positions without a tile
        // give null and are dropped by OfType.
        void Draw(Entity entity, params (int X, int Y)[] positions)
        {
            Tile[] tiles = [.. positions.Select(position => board.GetTile(position.X, position.Y)).OfType<Tile>()];
            foreach (var tile in tiles) entity.Apply(board, tile);
            entity.DragFinished(board, tiles);
        }
    }

    private static void Open(World world, int level)
    {
        EffectLibrary.Register(world);
        var copy = Directory.CreateTempSubdirectory("levels").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(copy, recursive: true); // deleted at exit: the editor may write there until then
        var project = LevelFolder.OfProject() ?? throw new InvalidOperationException("Cannot find the project's levels.");
        // Level 1 is copied along with the requested one. If level 1 itself is requested, the same
        // file is copied twice, which would throw without overwrite.
        foreach (var file in (string[])[project.FileOf(1), project.FileOf(level)]) File.Copy(file, Path.Combine(copy, Path.GetFileName(file)), overwrite: true);
        world.Scenes.Active.Root.Add(new EditView(new EditedGame(), LevelFolder.At(copy), level));
    }

    /// <summary>
    /// Supplies the editor with the rules and the placeable entities of one shared game object.
    /// Play answers with a message, because the gallery has no game to start.
    /// </summary>
    private sealed class EditedGame : IEditViewInitializer
    {
        private readonly CustomGameInitializer _game = new();

        public IGameInitializer GameInitializer => _game;

        public IReadOnlyList<Entity> ForPlacementEntities => _game.ForPlacementEntities;

        public void Play(EditView editor) => PopupUtility.ShowMessageBox("Play", "Only the game itself can play levels.", "OK").Forget();
    }
}

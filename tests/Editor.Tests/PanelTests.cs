using Custom.Trials;
using Dovudaz.BaseSerializer;
using Dovudaz.JsonSerializer;
using Dovudaz.View;

namespace Custom.Tests;

/// <summary>Uses every control of the panels next to the board.</summary>
public sealed class PanelTests
{
    private BossGame _game;
    private EditInspector _level;
    private LevelFileManager _desk;
    private GameStage _screen;
    private List<GlobalSettingEditorUI> _panels;

    private EditGameController Board => _level.EditGameController;

    private string Text => JsonSerializationManager.Save(Board);

    [SetUp]
    public void Open()
    {
        _game = new();
        _screen = new();
        _level = new(new(_game));
        _desk = new(_level, LevelFolder.OfProject()!);
        _desk.LoadLevel(96); // has camera areas
        Board.Description = ""; // isn't part of the level's text
        var column = new EditInspectorUI(_desk);
        column.Thing.Box!.Size = new(400, 1900); // room for the heads of all, and for one that is open
        _screen.World.Scenes.Active.Root.Add(new Thing("Sheet", new Canvas()) { column });
        column.CreateComponents();
        _panels = column.Thing.FindAllBelow<GlobalSettingEditorUI>();
    }

    [TearDown]
    public void Close() => _screen.Dispose();

    [Test]
    public void Each_control_changes_the_level_at_once_and_the_result_can_be_saved()
    {
        var plain = JsonSerializationManager.Save(Plain());
        foreach (var panel in _panels)
        {
            panel.IsFolded = false;
            _screen.Step(2);
            if (panel is not (OverviewComponent or ResizeComponent)) UseAll(panel.Thing);
            panel.IsFolded = true;
        }

        var edited = Text;
        Assert.That(JsonSerializationManager.Save(Plain()), Is.EqualTo(plain), "Other levels of the same game stay as they were");
        LevelConverter.Load(JsonSerializationManager.Read(edited, _game), Board);
        Assert.That(Text, Is.EqualTo(edited));
        LevelConverter.Load(LevelText.Read(LevelText.Print(LevelConverter.Save(Board), _game), _game), Board);
        Assert.That(Text, Is.EqualTo(edited));
    }

    [Test]
    public void Calculated_numbers_follow_the_board_even_when_an_edit_is_undone()
    {
        CustomDestroyEntityMission doughnuts = new(new CustomMovableBlockerPiece(1, MovableBlockerType.Doughnut)) { Parameter = { AutoCalculated = true } };
        Board.Missions[2] = doughnuts;
        var scores = Board.GetGlobalSetting<ScoreGlobalSetting>(GlobalSettingIndex.SCORE)!;
        scores.Parameter.IsAuto = true;
        _level.Modified = true;
        var (before, text) = (scores.GetScore(1), Text);
        _level.Edit(() => new CustomMovableBlockerPiece(1, MovableBlockerType.Doughnut).Apply(Board, Board.GetTile(3, 8)!));
        Assert.That((doughnuts.Parameter.Goal, scores.GetScore(1)), Is.EqualTo((1, before + doughnuts.MissionEntity.GetScore())));
        _level.Undo();
        Assert.That(Text, Is.EqualTo(text));
    }

    [Test]
    public void A_new_goal_is_never_reached_before_the_first_move()
    {
        var row = _panels.OfType<ClearInfoComponent>().Single().Thing.FindAllBelow<DropDown>()[3];
        var offers = _game.Missions.Select(offer => GoalNames.Of(offer.Mission)).Distinct().ToList();
        Choose(row, offers.IndexOf(GoalNames.Of(new CustomDestroyEntityMission(new CustomTimeBombPiece(ColorIndex.ALL, timeCount: 1)))));
        Assert.That(Board.Missions[3]?.GetRemainCount(Board), Is.EqualTo(1), "none lies on this board");
        Choose(row, 0);
        Assert.That(Board.Missions[3], Is.Null);
    }

    [Test]
    public void A_goal_that_is_not_in_the_list_is_kept()
    {
        var goal = new HitEntityMission(new CustomRainbowPiece());
        Board.Missions[2] = goal;
        var row = new MissionDrawer(_level, Board.Missions, 2, () => Board.Tiles);
        foreach (var cell in row.Cells) _screen.World.Scenes.Active.Root.Add(cell.Make(new(200, 32)));
        foreach (var cell in row.Cells) cell.Refresh();
        _screen.Step();
        Assert.That(Board.Missions[2], Is.SameAs(goal));
    }

    private void UseAll(Thing panel)
    {
        foreach (var field in panel.FindAllBelow<TextField>()) Use(field.Thing, () => Write(field, field.Text is "1" or "1.00" ? "0" : "1"));
        foreach (var choice in panel.FindAllBelow<DropDown>()) Use(choice.Thing, () => Choose(choice, choice.SelectedIndex == 0 ? 1 : 0));
        foreach (var box in panel.FindAllBelow<CheckBox>()) Use(box.Thing, () => _screen.Click(box.Thing));
        foreach (var slider in panel.FindAllBelow<Slider>()) Use(slider.Thing, () => _screen.Click(slider.Thing));

        void Use(Thing control, Action use)
        {
            if (!control.IsLive) return; // another control has taken its place
            var before = (Text, _desk.Difficulty.Value);
            _level.Modified = false;
            use();
            Assert.That(((Text, _desk.Difficulty.Value) == before, _level.Modified),
                Is.EqualTo((false, true)), $"{panel.Name}: {control.Name} {panel.FindAllBelow<Trait>().Count}");
        }
    }

    private void Write(TextField field, string text)
    {
        FocusedField.Current.Field = field;
        _screen.Write(text);
        _screen.Press(Key.Enter);
    }

    private void Choose(DropDown choice, int option)
    {
        choice.Open();
        _screen.Step();
        var list = choice.Thing.FindBelow<RowList>()!;
        list.Show(list.Rows[option]);
        _screen.Step(60);
        _screen.Click(list.Rows[option]);
    }

    private EditGameController Plain()
    {
        EditGameController board = new(_game);
        CustomLevelInitializer.LoadDefaultLevel(board, 5, 5);
        return board;
    }
}

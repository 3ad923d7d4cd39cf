using Custom.Trials;
using Dovudaz.BaseSerializer;
using Dovudaz.JsonSerializer;
using Dovudaz.View;

namespace Custom.Tests;

/// <summary>Uses the controls of the panels next to the board.</summary>
public sealed class PanelTests
{
    private BossGame _game;
    private EditInspector _level;
    private LevelFileManager _files;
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
        _files = new(_level, LevelFolder.OfProject()!);
        _files.LoadLevel(96); // a tall level, which also has the panel for its sections
        Board.Description = ""; // the test compares the level's text, which doesn't contain the description
        var panels = new EditInspectorUI(_files);
        panels.Thing.Box!.Size = new(400, 1900); // room for the titles of all panels, and for one open panel
        _screen.World.Scenes.Active.Root.Add(new Thing("Sheet", new Canvas()) { panels });
        panels.CreateComponents();
        _panels = panels.Thing.FindAllBelow<GlobalSettingEditorUI>();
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
        Assert.That(JsonSerializationManager.Save(Plain()), Is.EqualTo(plain), "other levels of the same game are unchanged");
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
        var goals = _game.Missions.Select(offer => GoalNames.Of(offer.Mission)).Distinct().ToList();
        Select(row, goals.IndexOf(GoalNames.Of(new CustomDestroyEntityMission(new CustomTimeBombPiece(ColorIndex.ALL, timeCount: 1)))));
        Assert.That(Board.Missions[3]?.GetRemainCount(Board), Is.EqualTo(1), "there are no alarm clocks on this board");
        Select(row, 0);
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
        foreach (var field in panel.FindAllBelow<TextField>()) UseControl(field.Thing, () => Write(field, field.Text is "1" or "1.00" ? "0" : "1"));
        foreach (var dropDown in panel.FindAllBelow<DropDown>()) UseControl(dropDown.Thing, () => Select(dropDown, dropDown.SelectedIndex == 0 ? 1 : 0));
        foreach (var box in panel.FindAllBelow<CheckBox>()) UseControl(box.Thing, () => _screen.Click(box.Thing));
        foreach (var slider in panel.FindAllBelow<Slider>()) UseControl(slider.Thing, () => _screen.Click(slider.Thing));

        void UseControl(Thing control, Action action)
        {
            if (!control.IsLive) return; // an earlier action has replaced this control with another one
            var before = (Text, _files.Difficulty.Value);
            _level.Modified = false;
            action();
            Assert.That(((Text, _files.Difficulty.Value) == before, _level.Modified),
                Is.EqualTo((false, true)), $"{panel.Name}: {control.Name} {panel.FindAllBelow<Trait>().Count}");
        }
    }

    private void Write(TextField field, string text)
    {
        FocusedField.Current.Field = field;
        _screen.Write(text);
        _screen.Press(Key.Enter);
    }

    private void Select(DropDown dropDown, int option)
    {
        dropDown.Open();
        _screen.Step();
        var list = dropDown.Thing.FindBelow<RowList>()!;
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

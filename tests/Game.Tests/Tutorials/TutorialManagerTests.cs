using Coppermere.Content;
using Coppermere.Storage;
using VelModule.DataSetManager;
using static Custom.Tutorial.Type;

namespace Custom.Tests.Tutorials;

public sealed class TutorialManagerTests
{
    private readonly Resources _resources = Resources.Current;
    private GameLoop _loop;

    [SetUp]
    public void Begin()
    {
        PlayerParts.Connect();
        Resources.Current = Resources.InFolder(Path.Combine(AppContext.BaseDirectory, "content"));
        Preferences.Current = new();
        _loop = new();
    }

    [TearDown]
    public void End()
    {
        _loop.Dispose();
        Resources.Current = _resources;
    }

    [Test]
    public void A_tutorial_is_shown_until_finished_and_again_after_its_data_is_deleted()
    {
        var tutorial = TutorialManager.GetTutorial(12, PLAY)!;
        Assert.That(TutorialManager.CanShowTutorial(12, PLAY));
        TutorialManager.SetTutorialCleared(tutorial);
        Assert.That((TutorialManager.CanShowTutorial(12, PLAY), Preferences.Current.GetInt("LAST_CLEARED_TUTORIAL_INDEX@PLAY@12")), Is.EqualTo((false, 1)));
        Define.AlwaysShowTutorial = true;
        Assert.That(TutorialManager.CanShowTutorial(12, PLAY), Is.False, "the option works only for testers");
        Define.IsDeploy = false;
        Assert.That(TutorialManager.CanShowTutorial(12, PLAY));
        Define.IsDeploy = true;
        TutorialManager.DeleteTutorialClearData(12);
        Assert.That(TutorialManager.CanShowTutorial(12, PLAY));
    }

    [Test]
    public void A_booster_tutorial_is_shown_only_if_the_booster_can_be_used()
    {
        Assert.That(TutorialManager.CanShowTutorial(7, PLAY), "the first hammer is free");
        PlayerInfo.Clear(7);
        Wallet.Use("hammer", Wallet.GetItemCount("hammer"), "test");
        Assert.That(TutorialManager.CanShowTutorial(7, PLAY), Is.False);
        Wallet.Gain("hammer", 1, "test");
        Assert.That(TutorialManager.CanShowTutorial(7, PLAY));
    }

    [TestCase("LINE", true)]
    [TestCase("HAMMER", false, Description = "used on the board, not at the start")]
    [TestCase("CROSS_HAMMER", false, Description = "players can't own this booster")]
    public void Tutorials_before_a_level_explain_only_boosters_to_start_with(string booster, bool isShown)
    {
        PlayerInfo.Clear(20);
        SetTutorial($$"""{"description":"Hi!","boosterMasks":[{"maskType":"Interactable","boosterType":"{{booster}}"}]}""", READY);
        Assert.That(TutorialManager.CanShowTutorial(1, READY), Is.EqualTo(isShown));
    }

    [Test]
    public void Level_set_B_uses_the_master_tutorials_if_it_has_none()
    {
        var (before, tutorials) = (DataSetManager.Current, TutorialManager.Tutorials);
        DataSetManager.Current = new(new([new("MASTER", 0, true), new("B", 100, true)], UpdateOption.MaintainDataSet), new(), "", isOldPlayer: false);
        try
        {
            Assert.That(TutorialManager.Tutorials, Is.Not.Empty.And.EqualTo(tutorials));
        }
        finally
        {
            DataSetManager.Current = before;
        }
    }

    [TestCase("""{"continueTrigger":"SWAP","animType":"HandMoveUp","boardMaskType":"Interactable","boardMaskCoordinates":"0/0"}""", true)]
    [TestCase("""{"continueTrigger":"SWAP","boardMaskType":"Interactable","boardMaskCoordinates":"0/0"}""", false, Description = "no hand shows the move")]
    [TestCase("""{"continueTrigger":"SWAP","animType":"HandMoveUp","boardMaskType":"NotInteractable","boardMaskCoordinates":"0/0"}""", false)]
    [TestCase("""{"continueTrigger":"CLICK_BOOSTER"}""", false)]
    [TestCase("""{"continueTrigger":"CLICK_SKIP","description":"Hi!","sideMask":{"side":"Up","maskedTileCoords":"0"}}""", true)]
    [TestCase("""{"continueTrigger":"CLICK_SKIP"}""", false, Description = "there is no text box for the Skip button")]
    public void Tutorials_with_a_step_that_cannot_end_are_ignored(string step, bool isShown)
    {
        SetTutorial(step);
        Assert.That(TutorialManager.CanShowTutorial(1, PLAY), Is.EqualTo(isShown));
    }

    [TestCase("""{"x":4,"y":0},{"x":0,"y":2}""", TestName = "Cells are read from a list")]
    [TestCase(null, TestName = "Cells are read from rows")]
    public void Cells_are_read(string? list)
    {
        var cells = list is null ? "\"4//0\"" : $"[{list}]";
        SetTutorial($$"""{"animType":7,"boardMaskCoordinates":{{cells}}}""");
        Assert.That(TutorialManager.GetTutorial(1, PLAY)!.InfoList[0].BoardMaskCoordinates, Is.EqualTo([new Cell(4, 0), new Cell(0, 2)]));
    }

    [Test]
    public void Tutorials_stay_the_same_when_written_and_read_again()
    {
        var text = TutorialConverter.ConvertInfo2Data(TutorialManager.Tutorials);
        Assert.That(TutorialConverter.ConvertData2Info(text), Is.EqualTo(TutorialManager.Tutorials).UsingPropertiesComparer());
        Assert.That(text, Does.Contain("""{"levelIndex":1,"type":1,""").And.Contain("""{"x":2,"y":4}"""), "the type is written as a number");
    }

    private static void SetTutorial(string step, Tutorial.Type type = PLAY) => Resources.Current = Resources.InMemory(new Dictionary<string, byte[]>
    {
        [LevelFiles.Folder + "TutorialDataMaster"] =
            System.Text.Encoding.UTF8.GetBytes($$"""{"tutorialDataList":[{"levelIndex":1,"type":"{{type}}","infoList":[{{step}}]}]}"""),
    });
}

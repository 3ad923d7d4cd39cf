namespace Coppermere.Levels.Tests;

public sealed class CheckingTests
{
    private string _before;

    [SetUp]
    public void Begin()
    {
        _before = Directory.GetCurrentDirectory();
        Directory.SetCurrentDirectory(Directory.CreateTempSubdirectory().FullName);
        Directory.CreateDirectory(LevelFile.Sources);
    }

    [TearDown]
    public void GoBack() => Directory.SetCurrentDirectory(_before);

    [TestCase("""{"continueTrigger":"CLICK_CONTINUE"}""", 0)]
    [TestCase("""{"continueTrigger":"SWAP"}""", 1, Description = "no hand shows what to swap")]
    [TestCase("""{"continueTrigger":"SHOUT"}""", 1)]
    public void A_lesson_that_nothing_ends_is_refused(string step, int result)
    {
        File.WriteAllText("levels/TutorialDataMaster.json", $$"""{"tutorialDataList":[{"levelIndex":1,"type":"PLAY","infoList":[{{step}}]}]}""");
        Assert.That(Checking.Run([]), Is.EqualTo(result));
    }

    [TestCase(1, 0)]
    [TestCase(0, 1, Description = "the board has one column more at the left")]
    public void A_lesson_beside_its_fruits_is_refused(int column, int result)
    {
        File.WriteAllText("levels/001.txt", "moves: 9\ngoal: destroy a 9\ncolors: a b c d\nstars: 1 2 3\n\nboard:\n++++\ndabc\nbcad\ncabd\n");
        File.WriteAllText("levels/TutorialDataMaster.json", $$"""
            {"tutorialDataList":[{"levelIndex":1,"type":"PLAY","infoList":[
                {"description":"Swap!","animType":"HandMoveRight","animPosition":{"x":{{column}},"y":1},
                 "boardMaskType":"Interactable","boardMaskCoordinates":"/0123"}]}]}
            """);
        Assert.That((Checking.Run([]), Checking.Run(["1"])), Is.EqualTo((result, result)));
    }
}

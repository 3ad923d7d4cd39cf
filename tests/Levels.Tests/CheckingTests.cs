namespace Coppermere.Levels.Tests;

public sealed class CheckingTests
{
    private string _before;

    [SetUp]
    public void CreateFolder()
    {
        _before = Directory.GetCurrentDirectory();
        Directory.SetCurrentDirectory(Directory.CreateTempSubdirectory().FullName);
        Directory.CreateDirectory(LevelFile.Sources);
    }

    [TearDown]
    public void RestoreFolder() => Directory.SetCurrentDirectory(_before);

    [TestCase("""{"continueTrigger":"CLICK_CONTINUE"}""", 0)]
    [TestCase("""{"continueTrigger":"SWAP"}""", 1, Description = "the hand doesn't show a swap")]
    [TestCase("""{"continueTrigger":"SHOUT"}""", 1)]
    public void Tutorials_that_cannot_be_completed_are_reported(string step, int result)
    {
        File.WriteAllText("levels/TutorialDataMaster.json", $$"""{"tutorialDataList":[{"levelIndex":1,"type":"PLAY","infoList":[{{step}}]}]}""");
        Assert.That(Checking.Run([]), Is.EqualTo(result));
    }

    [Test]
    public void Levels_that_cannot_be_loaded_are_named_and_their_tutorials_are_skipped()
    {
        File.WriteAllText("levels/001.txt", $"moves: 9\n\nboard:\n{new string('a', 101)}\n"); // too wide
        File.WriteAllText("levels/TutorialDataMaster.json", """
            {"tutorialDataList":[{"levelIndex":1,"type":"PLAY","infoList":[
                {"description":"Swap!","animType":"HandMoveRight","animPosition":{"x":1,"y":1},
                 "boardMaskType":"Interactable","boardMaskCoordinates":"/0123"}]}]}
            """);
        Assert.That(Output.Of(() => Checking.Run([])), Does.StartWith("error: levels/001.txt: The size").And.EndWith("1 levels, 1 errors, 0 warnings\n"));
        Assert.That(() => Playing.Run(["1"]), Throws.TypeOf<FormatException>());
    }

    [TestCase(1, 0)]
    [TestCase(0, 1, Description = "a column was added at the left of the board")]
    public void Tutorials_whose_first_move_creates_no_match_are_reported(int column, int result)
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

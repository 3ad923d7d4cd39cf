namespace Coppermere.Levels.Tests;

public sealed class CheckingTests
{
    private string _before = "";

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
}

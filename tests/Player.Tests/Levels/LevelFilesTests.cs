using Coppermere.Content;
using VelModule.DataSetManager;

namespace Coppermere.Player.Tests.Levels;

public sealed class LevelFilesTests : NewPlayer
{
    [Test]
    public void Levels_missing_in_a_set_are_read_from_the_master_set()
    {
        var (resources, sets) = (Resources.Current, DataSetManager.Current);
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]>
        {
            [LevelFiles.PathOf(1)] = [1],
            [LevelFiles.PathOf(2)] = [2],
            ["dataset/new/Assets/Data/binary/New/000_NORMAL/000_NORMAL/2"] = [3],
        });
        DataSetManager.Current = new(new([new("MASTER", 0, true), new("New", 100, true)], UpdateOption.MaintainDataSet), new(), "", isOldPlayer: false);
        Assert.That(Enumerable.Range(1, 3).Select(level => LevelFiles.Read(level)?[0]), Is.EqualTo(new byte?[] { 1, 3, null }));
        (Resources.Current, DataSetManager.Current) = (resources, sets);
    }

    [Test]
    public void Levels_without_a_valid_difficulty_are_normal()
    {
        using var log = new ErrorLog();
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]>
        {
            [LevelDifficultyHelper.Table] = """{ "2": 1, "3": "VERY_HARD", "4": 7 }"""u8.ToArray(),
        });
        Assert.That(Enumerable.Range(1, 4).Select(LevelDifficultyHelper.GetLevelDifficulty),
            Is.EqualTo(new[] { Difficulty.NORMAL, Difficulty.HARD, Difficulty.VERY_HARD, Difficulty.NORMAL }));
        Assert.That(log.Errors.Single(), Does.Contain("level 4"));
    }
}

using Coppermere.Content;
using Coppermere.Player;
using Custom;
using Dovudaz.BinarySerializer;
using VelModule.DataSetManager;

namespace Coppermere.Levels.Tests;

public sealed class PackingTests
{
    private const string Level = "goal: destroy a 3\ncolors: a b c d\n\nboard:\n++++\ncdcd\naead\neacf\n";

    [Test]
    public void Players_in_a_set_get_its_levels_and_the_other_levels_from_the_master()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        var (sources, content) = (Path.Combine(folder, "levels"), Path.Combine(folder, "content"));
        var (resources, sets) = (Resources.Current, DataSetManager.Current);
        Write("001", moves: 11);
        Write("002", moves: 12);
        Write("sets/Short/002", moves: 5);
        Write("sets/Short/003", moves: 6);
        File.WriteAllBytes(Path.Combine(sources, "001_mask.png"), TwoPixels.Png);
        try
        {
            Assert.That(Packing.ConvertLevels(sources, content), Is.Zero);
            Resources.Current = Resources.InFolder(content);
            Assert.That(Moves(), Is.EqualTo(new int?[] { 11, 12, null }));
            DataSetManager.Current = new(new([new("MASTER", 0, true), new("Short", 100, true)], UpdateOption.MaintainDataSet), new(), "", isOldPlayer: false);
            Assert.That(Moves(), Is.EqualTo(new int?[] { 11, 5, 6 }));

            File.Delete(Path.Combine(sources, "sets/Short/002.txt"));
            Packing.ConvertLevels(sources, content);
            Assert.That(Moves(), Is.EqualTo(new int?[] { 11, 12, 6 }), "packed levels without a source are deleted");
            Assert.That((LevelFiles.ReadMask(1), LevelFiles.ReadMask(2)), Is.EqualTo((TwoPixels.Png, default(byte[]))));
        }
        finally
        {
            (Resources.Current, DataSetManager.Current) = (resources, sets);
        }

        void Write(string level, int moves)
        {
            var file = Path.Combine(sources, level + ".txt");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, $"moves: {moves}\n{Level}");
        }
    }

    [TestCase("002_mask.png", "a mask without a level")]
    [TestCase("001_mask.png", "isn't a picture")]
    [TestCase("ThemeInfo.json", "invalid start of a value")]
    public void Files_that_the_game_cannot_read_are_reported(string file, string mistake)
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        File.WriteAllText(Path.Combine(folder, "001.txt"), $"moves: 9\n{Level}");
        File.WriteAllText(Path.Combine(folder, file), "a text");
        var (before, errors) = (Console.Error, new StringWriter());
        Console.SetError(errors);
        try
        {
            Assert.That(Packing.ConvertLevels(folder, Path.Combine(folder, "content")), Is.EqualTo(1));
            Assert.That(errors.ToString(), Does.Contain(file).And.Contain(mistake));
        }
        finally
        {
            Console.SetError(before);
        }
    }

    private static int?[] Moves() => [.. Enumerable.Range(1, 3).Select(level => LevelFiles.Read(level) is { } file ? MovesOf(file) : (int?)null)];

    private static int MovesOf(byte[] level)
    {
        var session = new CustomPlayGameController(new CustomGameInitializer(), null, seed: 0);
        BinarySerializationManager.Load(session, level);
        return session.GetAllowedMove();
    }
}

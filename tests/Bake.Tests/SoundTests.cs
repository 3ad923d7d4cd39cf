using Coppermere.SoundBuilder;
using Coppermere.SoundBuilder.Checks;
using Coppermere.SoundBuilder.Music;
using Coppermere.SoundBuilder.Texts;

namespace Coppermere.Bake.Tests;

public sealed class SoundTests
{
    [Test]
    public void Baked_sounds_follow_the_rules_of_their_class()
    {
        string InOutput(string folder) => Path.Combine(TestContext.CurrentContext.TestDirectory, folder);

        Assert.That(Inspection.Run(RecipeBook.Read(InOutput("recipes")), InOutput("content/sounds")), Is.Zero, "see the output");
    }

    [TestCase("plays Verse", "plays Vesre", "Line 2", TestName = "Unknown section")]
    [TestCase("C C4 E4", "C C4 H4", "Line 4", TestName = "Invalid note")]
    [TestCase("instrument harp", "instrument hrap", "Line 9", TestName = "Unknown instrument")]
    [TestCase("harp   | 1 2 |", "harp   | 1 9 |", "Line 9", TestName = "Missing chord note")]
    [TestCase("pluck decay", "pluck deacy", "Line 6", TestName = "Unknown parameter")]
    public void Errors_in_recipes_are_reported_with_their_line(string right, string wrong, string position)
    {
        const string Song = """
            tune music A tune.
              tempo 90 plays Verse
            chords
              C C4 E4
            instrument harp
              pluck decay 900
            section Verse
              chords | C |
              harp   | 1 2 |
            """;
        var file = Path.GetTempFileName();
        File.WriteAllText(file, Song);
        Assert.That(() => Bake(file), Throws.Nothing);
        File.WriteAllText(file, Song.Replace(right, wrong, StringComparison.Ordinal));
        Assert.That(() => Bake(file), Throws.InstanceOf<FormatException>().With.Message.StartsWith($"{file}: {position}: "));
        File.Delete(file);
    }

    private static void Bake(string file) => new Song(Block.Read(file)).Bake();
}

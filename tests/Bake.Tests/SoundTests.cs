using Coppermere.SoundBuilder;
using Coppermere.SoundBuilder.Checks;
using Coppermere.SoundBuilder.Music;
using Coppermere.SoundBuilder.Texts;

namespace Coppermere.Bake.Tests;

public sealed class SoundTests
{
    [Test]
    public void Baked_sounds_keep_the_rules_of_their_class()
    {
        string InOutput(string folder) => Path.Combine(TestContext.CurrentContext.TestDirectory, folder);

        Assert.That(Inspection.Run(RecipeBook.Read(InOutput("recipes")), InOutput("content/sounds")), Is.Zero, "see the output");
    }

    [TestCase("plays Verse", "plays Vesre", "Line 2", TestName = "A section that isn't there")]
    [TestCase("C C4 E4", "C C4 H4", "Line 4", TestName = "A note that isn't one")]
    [TestCase("instrument harp", "instrument hrap", "Line 9", TestName = "An instrument that isn't there")]
    [TestCase("harp   | 1 2 |", "harp   | 1 9 |", "Line 9", TestName = "A note that the chord lacks")]
    [TestCase("pluck decay", "pluck deacy", "Line 6", TestName = "A word that nobody knows")]
    public void A_mistake_in_a_recipe_is_told_with_its_place(string right, string wrong, string told)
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
        Assert.That(() => Bake(file), Throws.InstanceOf<FormatException>().With.Message.StartsWith($"{file}: {told}: "));
        File.Delete(file);
    }

    private static void Bake(string file) => new Song(Block.Read(file)).Bake();
}

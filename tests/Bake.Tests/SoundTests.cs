using Coppermere.SoundBuilder;
using Coppermere.SoundBuilder.Checks;

namespace Coppermere.Bake.Tests;

public sealed class SoundTests
{
    [Test]
    public void Baked_sounds_keep_the_rules_of_their_class()
    {
        string InOutput(string folder) => Path.Combine(TestContext.CurrentContext.TestDirectory, folder);

        Assert.That(Inspection.Run(RecipeBook.Read(InOutput("recipes")), InOutput("content/sounds")), Is.Zero, "see the output");
    }
}

using Coppermere.SoundBuilder.Music;
using Coppermere.SoundBuilder.Recipes;
using Coppermere.SoundBuilder.Texts;

namespace Coppermere.SoundBuilder;

/// <summary>Reads all recipes of a folder: each file in effects/ contains many recipes, each file in music/ only one.</summary>
public static class RecipeBook
{
    /// <param name="folder">Folder that contains effects/ and music/.</param>
    /// <param name="changedSince">Skips files that haven't changed since this time, in UTC.</param>
    public static List<IRecipe> Read(string folder, DateTime changedSince = default)
    {
        List<IRecipe> recipes =
        [
            .. TextsIn(folder, "music", changedSince).Select(file => new Song(Block.Read(file))),
            .. TextsIn(folder, "effects", changedSince).SelectMany(Block.Read).Select(block => new Effect(block)),
        ];
        var duplicate = recipes.CountBy(recipe => recipe.Title.Name).FirstOrDefault(name => name.Value > 1).Key;
        return duplicate is null ? recipes : throw new FormatException($"There are two recipes for {duplicate}.");
    }

    private static IEnumerable<string> TextsIn(string folder, string kind, DateTime changedSince) =>
        Directory.EnumerateFiles(Path.Combine(folder, kind), "*.txt")
            .Where(file => File.GetLastWriteTimeUtc(file) > changedSince)
            .Order(StringComparer.Ordinal);
}

using Coppermere.SoundBuilder.Music;
using Coppermere.SoundBuilder.Recipes;
using Coppermere.SoundBuilder.Texts;

namespace Coppermere.SoundBuilder;

/// <summary>Reads all recipes of a folder: files in effects/ contain many recipes, files in music/ one each.</summary>
public static class RecipeBook
{
    /// <param name="folder">Folder that contains effects/ and music/.</param>
    /// <param name="changedSince">Skips files that haven't changed since then.</param>
    public static List<IRecipe> Read(string folder, DateTime changedSince = default)
    {
        List<IRecipe> recipes =
        [
            .. TextsIn(folder, "music", changedSince).Select(file => new Song(Block.Read(file))),
            .. TextsIn(folder, "effects", changedSince).SelectMany(Block.Read).Select(block => new Effect(block)),
        ];
        var twice = recipes.CountBy(recipe => recipe.Title.Name).FirstOrDefault(name => name.Value > 1).Key;
        return twice is null ? recipes : throw new FormatException($"There are two recipes for {twice}.");
    }

    private static IEnumerable<string> TextsIn(string folder, string kind, DateTime changedSince) =>
        Directory.EnumerateFiles(Path.Combine(folder, kind), "*.txt")
            .Where(file => File.GetLastWriteTimeUtc(file) > changedSince)
            .Order(StringComparer.Ordinal);
}

using Coppermere.Stage;

namespace Coppermere.Bake;

/// <summary>Renders a folder of drawings into an atlas with the same name.</summary>
public static class Baking
{
    /// <summary>File that lists the drawings that are also needed in gray.</summary>
    public const string GrayList = "grey.txt";

    /// <summary>
    /// File that lists drawings that are mixed on the screen, such as pieces and their effects, one group per line. Each group gets its own
    /// page of the atlas. In a name, * stands for any letters.
    /// </summary>
    public const string TogetherList = "together.txt";

    // Follows the hash in the stamp file, which shows whether the atlas is up to date. Means that the atlas is compressed as much as possible.
    private const string Small = " small";

    /// <param name="baked">Folder for the atlas.</param>
    /// <param name="isAlwaysLoaded">Keeps the pages on the graphics card, except for large drawings. Otherwise, the game loads them when needed.</param>
    /// <param name="isSmall">Compresses the files as much as possible, for the version that players get. Development builds can use such files too.</param>
    /// <returns>False if the atlas was already up to date.</returns>
    public static bool Refresh(string folder, string baked, bool isAlwaysLoaded, bool isSmall = false)
    {
        var drawings = Directory.GetFiles(folder, "*.svg").Order(StringComparer.Ordinal).ToArray();
        var (grayList, togetherList) = (Path.Combine(folder, GrayList), Path.Combine(folder, TogetherList));
        var name = Path.GetFileName(folder);
        var stampFile = StampFile(baked, name);
        var stamp = AtlasFile.FormatVersion + isAlwaysLoaded + Stamp.Of([.. drawings, grayList, togetherList]);
        var smallStamp = stamp + Small;
        var old = File.Exists(stampFile) ? File.ReadAllText(stampFile) : "";
        if (old == smallStamp || (old == stamp && !isSmall)) return false;

        Directory.CreateDirectory(baked);
        Delete(baked, name); // instead of overwriting the files: built programs have hard links to them
        Bake(drawings, grayList, togetherList, isAlwaysLoaded, AtlasPath(baked, name), isSmall);
        File.WriteAllText(stampFile, isSmall ? smallStamp : stamp);
        return true;
    }

    /// <summary>Deletes the atlases of folders that no longer exist. Otherwise, the game would still find their pictures.</summary>
    /// <param name="names">Names of all folders with drawings.</param>
    public static void DeleteOld(string baked, IReadOnlyCollection<string> names)
    {
        const string firstPage = "-0.page"; // an interrupted build leaves pages without an index
        foreach (var page in Directory.GetFiles(baked, "*" + firstPage))
        {
            var name = Path.GetFileName(page)[..^firstPage.Length];
            if (!names.Contains(name)) Delete(baked, name);
        }
    }

    private static void Delete(string baked, string name)
    {
        File.Delete(StampFile(baked, name));
        File.Delete(AtlasPath(baked, name));
        foreach (var page in Directory.GetFiles(baked, name + "-*.page")) File.Delete(page);
    }

    private static string StampFile(string baked, string name) => Path.Combine(baked, name + ".stamp");

    private static string AtlasPath(string baked, string name) => Path.Combine(baked, name + AtlasFile.Extension);

    private static void Bake(string[] drawings, string grayList, string togetherList, bool isAlwaysLoaded, string atlas, bool isSmall)
    {
        var paintings = drawings.AsParallel().Select(Painting.FromSvg).ToDictionary(painting => painting.Name);
        var gray = ReadList(grayList);
        if (Array.FindIndex(gray, name => !paintings.ContainsKey(name)) is >= 0 and var line) throw UnknownDrawing(grayList, line, gray[line]);
        var together = Array.ConvertAll(ReadList(togetherList), names => names.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        for (line = 0; line < together.Length; line++)
            if (Array.Find(together[line], pattern => !paintings.Keys.Any(name => Packing.Matches(name, pattern))) is { } wrong)
                throw UnknownDrawing(togetherList, line, wrong);
        var packing = new Packing([.. paintings.Values, .. gray.Select(name => paintings[name].ToGray())], together, isAlwaysLoaded);
        AtlasFile.Write(atlas, packing.Pages, packing.Pictures, isSmall);
    }

    private static string[] ReadList(string file) => File.Exists(file) ? File.ReadAllLines(file) : [];

    private static FormatException UnknownDrawing(string list, int line, string name) => new($"{list}: Line {line + 1}: There is no drawing named {name}.");
}

using Coppermere.Stage;

namespace Coppermere.Bake;

/// <summary>Renders a folder of drawings into an atlas with the same name.</summary>
public static class Baking
{
    /// <summary>File that lists the drawings which are also needed in gray.</summary>
    public const string GrayList = "grey.txt";

    /// <summary>
    /// File that groups drawings which are drawn alternately, one group per line. Each group gets its own page. * matches any letters.
    /// </summary>
    public const string TogetherList = "together.txt";

    private const string Small = " small"; // suffix of the stamp if the files are compressed as much as possible

    /// <param name="baked">Folder for the atlas.</param>
    /// <param name="isAtHand">Keeps the whole atlas on the graphics card. Otherwise, the game loads small pages when it draws them.</param>
    /// <param name="isSmall">Compresses the files as much as possible, as for players. Development builds can use such files too.</param>
    /// <returns>False if nothing has changed since the last time.</returns>
    public static bool Refresh(string folder, string baked, bool isAtHand, bool isSmall = false)
    {
        var drawings = Directory.GetFiles(folder, "*.svg").Order(StringComparer.Ordinal).ToArray();
        var (greyList, togetherList) = (Path.Combine(folder, GrayList), Path.Combine(folder, TogetherList));
        var name = Path.GetFileName(folder);
        var stampFile = Path.Combine(baked, name + ".stamp");
        var stamp = AtlasFile.FormatVersion + isAtHand + Stamp.Of([.. drawings, greyList, togetherList]);
        var smallStamp = stamp + Small;
        var old = File.Exists(stampFile) ? File.ReadAllText(stampFile) : "";
        if (old == smallStamp || (old == stamp && !isSmall)) return false;

        Directory.CreateDirectory(baked);
        File.Delete(stampFile);
        var atlas = Path.Combine(baked, name + AtlasFile.Extension);
        // Deletes the files instead of overwriting them: built programs have hard links to them.
        foreach (var file in Directory.GetFiles(baked, name + "-*.page").Append(atlas)) File.Delete(file);
        Bake(drawings, greyList, togetherList, isAtHand, atlas, isSmall);
        File.WriteAllText(stampFile, isSmall ? smallStamp : stamp);
        return true;
    }

    private static void Bake(string[] drawings, string greyList, string togetherList, bool isAtHand, string atlas, bool isSmall)
    {
        var paintings = drawings.AsParallel().Select(Painting.FromSvg).ToDictionary(painting => painting.Name);
        var grey = ReadList(greyList);
        if (Array.FindIndex(grey, name => !paintings.ContainsKey(name)) is >= 0 and var line) throw UnknownDrawing(greyList, line, grey[line]);
        var together = Array.ConvertAll(ReadList(togetherList), names => names.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        for (line = 0; line < together.Length; line++)
            if (Array.Find(together[line], pattern => !paintings.Keys.Any(name => Packing.IsOneOf(name, pattern))) is { } wrong)
                throw UnknownDrawing(togetherList, line, wrong);
        var packing = new Packing([.. paintings.Values, .. grey.Select(name => paintings[name].InGrey())], together, isAtHand);
        AtlasFile.Write(atlas, packing.Pages, packing.Pictures, isSmall);
    }

    private static string[] ReadList(string file) => File.Exists(file) ? File.ReadAllLines(file) : [];

    private static FormatException UnknownDrawing(string list, int line, string name) => new($"{list}: Line {line + 1}: There is no drawing {name}.");
}

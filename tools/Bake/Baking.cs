using Coppermere.Stage;

namespace Coppermere.Bake;

/// <summary>Turns a folder of drawings into an atlas of the same name.</summary>
public static class Baking
{
    /// <summary>A file in the folder that names drawings which are also needed without their colours.</summary>
    public const string GreyList = "grey.txt";

    /// <summary>A file in the folder whose lines name drawings that are drawn in turns, with * for any letters: each line gets a page.</summary>
    public const string TogetherList = "together.txt";

    private const string Small = " small"; // ends the stamp of small files

    /// <param name="folder">With the drawings.</param>
    /// <param name="baked">Where the atlas goes.</param>
    /// <param name="isAtHand">The game keeps all of it on the graphics card. Other pages come when they are drawn, and are small.</param>
    /// <param name="isSmall">Whether the files are to be as small as they can be, as for players. Such files serve everybody.</param>
    /// <returns>False if nothing has changed since the last time.</returns>
    public static bool Refresh(string folder, string baked, bool isAtHand, bool isSmall = false)
    {
        var drawings = Directory.GetFiles(folder, "*.svg").Order(StringComparer.Ordinal).ToArray();
        var (greyList, togetherList) = (Path.Combine(folder, GreyList), Path.Combine(folder, TogetherList));
        var name = Path.GetFileName(folder);
        var stampFile = Path.Combine(baked, name + ".stamp");
        var stamp = AtlasFile.Form + isAtHand + Stamp.Of([.. drawings, greyList, togetherList]);
        var smallStamp = stamp + Small;
        var old = File.Exists(stampFile) ? File.ReadAllText(stampFile) : "";
        if (old == smallStamp || (old == stamp && !isSmall)) return false;

        Directory.CreateDirectory(baked);
        File.Delete(stampFile);
        var atlas = Path.Combine(baked, name + AtlasFile.Extension);
        foreach (var file in Directory.GetFiles(baked, name + "-*.page").Append(atlas)) File.Delete(file); // not overwritten: built programs share them
        Bake(drawings, greyList, togetherList, isAtHand, atlas, isSmall);
        File.WriteAllText(stampFile, isSmall ? smallStamp : stamp);
        return true;
    }

    private static void Bake(string[] drawings, string greyList, string togetherList, bool isAtHand, string atlas, bool isSmall)
    {
        var paintings = drawings.AsParallel().Select(Painting.FromSvg).ToDictionary(painting => painting.Name);
        var grey = ReadList(greyList);
        if (Array.FindIndex(grey, name => !paintings.ContainsKey(name)) is >= 0 and var line) throw Nobody(greyList, line, grey[line]);
        var together = Array.ConvertAll(ReadList(togetherList), names => names.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        for (line = 0; line < together.Length; line++)
            if (Array.Find(together[line], some => !paintings.Keys.Any(name => Packing.IsOneOf(name, some))) is { } wrong)
                throw Nobody(togetherList, line, wrong);
        var packing = new Packing([.. paintings.Values, .. grey.Select(name => paintings[name].InGrey())], together, isAtHand);
        AtlasFile.Write(atlas, packing.Pages, packing.Pictures, isSmall);
    }

    private static string[] ReadList(string file) => File.Exists(file) ? File.ReadAllLines(file) : [];

    private static FormatException Nobody(string list, int line, string name) => new($"{list}: Line {line + 1}: There is no drawing {name}.");
}

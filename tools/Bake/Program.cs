using Coppermere.Bake;
using Coppermere.Stage;

if (args is not [var art, var baked])
{
    Console.Error.WriteLine("Bakes each folder of drawings into an atlas, unless that is up to date: ART BAKED");
    return 1;
}

foreach (var folder in Directory.GetDirectories(art).Order(StringComparer.Ordinal))
{
    var drawings = Directory.GetFiles(folder, "*.svg").Order(StringComparer.Ordinal).ToArray();
    if (drawings.Length > 0) Bake(drawings, Path.Combine(folder, "grey.txt"), Path.Combine(baked, Path.GetFileName(folder) + AtlasFile.Extension));
}
return 0;

// The list names drawings that are also needed without their colours.
static void Bake(string[] drawings, string greyList, string atlas)
{
    var stamp = Stamp.Of([.. drawings, greyList, typeof(Stamp).Assembly.Location]);
    var stampFile = Path.ChangeExtension(atlas, ".stamp");
    if (File.Exists(stampFile) && File.ReadAllText(stampFile) == stamp) return;

    Directory.CreateDirectory(Path.GetDirectoryName(atlas)!);
    File.Delete(stampFile);
    var grey = File.Exists(greyList) ? File.ReadAllLines(greyList).ToHashSet() : [];
    var paintings = drawings.AsParallel().Select(Painting.FromSvg).ToList();
    paintings.AddRange(paintings.Where(painting => grey.Contains(painting.Name)).Select(painting => painting.InGrey()).ToList());
    var packing = new Packing(paintings);
    AtlasFile.Write(atlas, packing.Pages, packing.Pictures);
    File.WriteAllText(stampFile, stamp);
    Console.WriteLine($"{Path.GetFileName(atlas)}: {packing.Pictures.Count} pictures on {packing.Pages.Count} pages");
}

using Coppermere.Bake;

if (args is not [var art, var baked, var icons, .. var size] || size is not ([] or ["small"]))
{
    Console.Error.WriteLine("""
        Usage: Bake ART ATLASES ICONS [small]
        Renders each changed folder of ART into an atlas, and writes the application icon. "small" compresses the atlases as much as possible.
        """);
    return 1;
}

try
{
    BakeAll();
    return 0;
}
catch (Exception error) when (Mistakes(error) is var mistakes && mistakes.All(mistake => mistake is FormatException))
{
    foreach (var mistake in mistakes) Console.Error.WriteLine($"error: {mistake.Message}");
    return 1;
}

// Returns all errors, because several drawings can have errors at once.
static IReadOnlyList<Exception> Mistakes(Exception error) => error is AggregateException several ? several.Flatten().InnerExceptions : [error];

void BakeAll()
{
    var atHand = File.ReadAllLines(Path.Combine(art, "at-hand.txt"));
    var folders = Directory.GetDirectories(art).Where(folder => Directory.EnumerateFiles(folder, "*.svg").Any()).ToArray();
    foreach (var folder in folders)
    {
        var name = Path.GetFileName(folder);
        if (Baking.Refresh(folder, baked, atHand.Contains(name), isSmall: size.Length > 0)) Console.WriteLine($"Baked {name}");
    }
    Baking.DeleteOld(baked, Array.ConvertAll(folders, folder => Path.GetFileName(folder)));
    AppIcon.Bake(Path.Combine(art, "icon.svg"), icons);
}

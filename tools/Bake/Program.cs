using Coppermere.Bake;

if (args is not [var art, var baked])
{
    Console.Error.WriteLine("Bakes each folder of drawings into an atlas, unless that is up to date: ART BAKED");
    return 1;
}

foreach (var folder in Directory.GetDirectories(art).Where(folder => Directory.EnumerateFiles(folder, "*.svg").Any()))
    if (Baking.Refresh(folder, baked)) Console.WriteLine($"Baked {Path.GetFileName(folder)}");
return 0;

using Coppermere.Bake;

if (args is not [var art, var baked, var icons])
{
    Console.Error.WriteLine("Bakes each folder of drawings into an atlas, unless that is up to date, and the icon: ART BAKED ICONS");
    return 1;
}

var atHand = File.ReadAllLines(Path.Combine(art, "at-hand.txt"));
foreach (var folder in Directory.GetDirectories(art).Where(folder => Directory.EnumerateFiles(folder, "*.svg").Any()))
    if (Baking.Refresh(folder, baked, atHand.Contains(Path.GetFileName(folder)))) Console.WriteLine($"Baked {Path.GetFileName(folder)}");
AppIcon.Bake(Path.Combine(art, "icon.svg"), icons);
return 0;

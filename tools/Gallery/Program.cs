using System.Globalization;
using Coppermere.Gallery;
using Coppermere.Stage;
using Coppermere.Stage.Desktop;
using Coppermere.Storage;

const string usage = """
    list                     names what can be looked at
    NAME                     opens it in a window
    NAME FILE.png [SECONDS]  draws it into a file, as it is after that time
    """;

if (args is ["list"])
{
    foreach (var each in Exhibits.All) Console.WriteLine(each.Name);
    return 0;
}
if (args is not [var name, ..] || args.Length > 3 || Exhibits.Find(name) is not { } exhibit)
{
    Console.Error.WriteLine(usage);
    return 1;
}

if (args is [_, var file, ..])
{
    var seconds = args.Length > 2 ? float.Parse(args[2], CultureInfo.InvariantCulture) : exhibit.Seconds;
    using var offScreen = new OffScreen();
    using var world = new World();
    Open(world);
    for (var frames = (int)(seconds * Clock.Rate); frames > 0; frames--) world.Step();
    offScreen.Save(world, file);
    return 0;
}

using var window = new StageWindow($"Gallery: {name}", new Preferences(), Open);
window.Run();
return 0;

void Open(World world)
{
    world.Pictures.AddFolder(Path.Combine(AppContext.BaseDirectory, "content", "pictures"));
    exhibit.Show(world);
}

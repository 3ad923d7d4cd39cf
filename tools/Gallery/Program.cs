using System.Globalization;
using Coppermere.Gallery;
using Coppermere.OldToolkit;
using Coppermere.Player;
using Coppermere.Stage;
using Coppermere.Stage.Desktop;

const string Usage = """
    Shows whatever needs eyes.
      list                names all there is; "list pieces" only what begins so
      NAME                opens it in a window; PageDown and PageUp lead to the next and back
                          (a popup also goes by its class alone, as in popup/DailySpinPopup)
      NAME FILE.png       draws it into a file, without a window
        --at SECONDS      as it looks after that time
        --strip COUNT     as several pictures side by side, up to that time
        --zoom PIXELS     for each unit; 1 unless told
        --width UNITS     as in a wider window; 720 unless told
    """;

PlayerParts.Connect();
var all = ReadList();
switch (args)
{
    case ["list", .. var beginnings]:
        var start = string.Concat(beginnings);
        foreach (var exhibit in all.Where(exhibit => exhibit.Name.StartsWith(start, StringComparison.Ordinal)))
            Console.WriteLine($"{exhibit.Name,-34} {exhibit.What}");
        return 0;

    case [var name, ..] when !name.StartsWith('-'):
        if (Exhibits.Find(all, name) is not { } chosen)
        {
            Console.Error.WriteLine($"There is no \"{name}\" in the gallery: \"list\" names all.");
            return 1;
        }
        if (args is not [_, var file, .. var options]) return Visit(chosen);
        return Draw(chosen, file, options);

    default:
        Console.WriteLine(Usage);
        return 1;
}

static Exhibit[] ReadList()
{
    using var world = new World();
    GameContent.Open(world);
    return [.. Exhibits.All(world.Pictures)];
}

int Visit(Exhibit first)
{
    using var tour = new Tour(all, first);
    return tour.Play();
}

static int Draw(Exhibit exhibit, string file, string[] options)
{
    using var offScreen = OffScreen.TryOpen();
    if (offScreen is null) return 1;
    using var world = new World();
    GameContent.Open(world);
    world.The<PlayerScreen>().Capture = (width, height) => offScreen.Pixels(world, width, height);
    exhibit.Show(world);
    var strip = new Strip((int)Option(options, "--strip", 1), Option(options, "--at", exhibit.Seconds));
    offScreen.Save(world, file, strip, Option(options, "--zoom", 1), Option(options, "--width", Canvas.Width));
    return 0;
}

static float Option(string[] options, string name, float usual)
{
    var index = Array.IndexOf(options, name);
    return index >= 0 && index + 1 < options.Length ? float.Parse(options[index + 1], CultureInfo.InvariantCulture) : usual;
}

using System.Globalization;
using Coppermere.Gallery;
using Coppermere.OldToolkit;
using Coppermere.Player;
using Coppermere.Stage;
using Coppermere.Stage.Desktop;

const string Usage = """
    Shows pictures, texts, animations and screens of the game.
      list              lists all exhibits; "list pieces" lists only those whose names start with "pieces"
      NAME              opens an exhibit in a window; PageDown and PageUp show the next and previous exhibit
                          (for popups, the class name is enough, as in popup/DailySpinPopup)
      NAME FILE.png     draws an exhibit into a file, without a window
        --at SECONDS      time of the picture after the exhibit has opened
        --strip COUNT     number of pictures side by side, at equal intervals up to that time
        --zoom PIXELS     pixels for each unit; the default is 1
        --width UNITS     width of the window; the default is 720
    """;

PlayerParts.Connect();
var all = ReadList();
switch (args)
{
    case ["list", .. var words]:
        var prefix = string.Concat(words);
        foreach (var exhibit in all.Where(exhibit => exhibit.Name.StartsWith(prefix, StringComparison.Ordinal)))
            Console.WriteLine($"{exhibit.Name,-34} {exhibit.Description}");
        return 0;

    case [var name, ..] when !args.Take(2).Any(word => word.StartsWith('-')):
        if (Exhibits.Find(all, name) is not { } selected)
        {
            Console.Error.WriteLine($"Unknown exhibit \"{name}\". Use \"list\" to see all exhibits.");
            return 1;
        }
        if (args is not [_, var file, .. var options]) return ShowWindow(selected);
        return Draw(selected, file, options);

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

int ShowWindow(Exhibit first)
{
    using var tour = new Tour(all, first);
    return tour.Play();
}

static int Draw(Exhibit exhibit, string file, string[] options)
{
    var values = new Dictionary<string, float> { ["--at"] = exhibit.Seconds, ["--strip"] = 1, ["--zoom"] = 1, ["--width"] = Canvas.Width };
    foreach (var option in options.Chunk(2))
    {
        if (option is not [var name, var text] || !values.ContainsKey(name)
            || !float.TryParse(text, CultureInfo.InvariantCulture, out var value) || (value <= 0 && name != "--at"))
        {
            Console.Error.WriteLine($"Wrong option: {string.Join(' ', option)}\n{Usage}");
            return 1;
        }
        values[name] = value;
    }

    using var offScreen = OffScreen.TryOpen();
    if (offScreen is null) return 1;
    using var world = new World();
    GameContent.Open(world);
    world.GetSingleton<PlayerScreen>().Capture = (width, height) => offScreen.Pixels(world, width, height);
    exhibit.Show(world);
    offScreen.Save(world, file, new((int)values["--strip"], values["--at"]), values["--zoom"], values["--width"]);
    return 0;
}

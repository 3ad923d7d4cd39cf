using System.Globalization;
using Coppermere.Gallery;
using Coppermere.Stage;
using Coppermere.Stage.Desktop;
using Coppermere.Storage;

const string Usage = """
    Shows whatever needs eyes.
      list                names all there is
      NAME                opens it in a window
      NAME FILE.png       draws it into a file, without a window
        --at SECONDS      as it looks after that time
        --strip COUNT     as several pictures side by side, up to that time
        --zoom PIXELS     for each unit; 1 unless told
    """;

switch (args)
{
    case ["list"]:
        using (var world = new World())
        {
            GameContent.Open(world);
            foreach (var exhibit in Exhibits.All(world.Pictures)) Console.WriteLine($"{exhibit.Name,-34} {exhibit.What}");
        }
        return 0;

    case [var name]:
        var isThere = true;
        using (var window = new StageWindow($"Gallery: {name}", new Preferences(), world => isThere = Open(world, name) is not null)) window.Run();
        return isThere ? 0 : 1;

    case [var name, var file, .. var options]:
        using (var offScreen = new OffScreen())
        using (var world = new World())
        {
            if (Open(world, name) is not { } exhibit) return 1;
            var strip = new Strip((int)Option(options, "--strip", 1), Option(options, "--at", exhibit.Seconds));
            offScreen.Save(world, file, strip, Option(options, "--zoom", 1));
        }
        return 0;

    default:
        Console.WriteLine(Usage);
        return 1;
}

static Exhibit? Open(World world, string name)
{
    GameContent.Open(world);
    var exhibit = Exhibits.Find(world.Pictures, name);
    if (exhibit is null) Console.Error.WriteLine($"There is no \"{name}\" in the gallery: \"list\" names all.");
    else exhibit.Show(world);
    return exhibit;
}

static float Option(string[] options, string name, float usual)
{
    var index = Array.IndexOf(options, name);
    return index >= 0 && index + 1 < options.Length ? float.Parse(options[index + 1], CultureInfo.InvariantCulture) : usual;
}

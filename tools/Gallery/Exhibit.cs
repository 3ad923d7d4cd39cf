using Coppermere.Stage;

namespace Coppermere.Gallery;

/// <summary>Something to look at.</summary>
/// <param name="Name">What it is asked for by.</param>
/// <param name="Show">Puts it into an empty world.</param>
/// <param name="Seconds">When its picture is taken.</param>
internal sealed record Exhibit(string Name, Action<World> Show, float Seconds = 1);

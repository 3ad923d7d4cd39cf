namespace Coppermere.Stage.Desktop.Tests;

/// <summary>A loudspeaker that takes its time like any other, and that nobody hears.</summary>
internal static class Unheard
{
    private const string Variable = "ALSOFT_DRIVERS";

    public static void Begin()
    {
        _ = Sdl.SetEnvironment(Variable, "null", 1); // the sound library reads it there
        Environment.SetEnvironmentVariable(Variable, "null");
    }
}

namespace Coppermere.Stage.Desktop.Tests;

/// <summary>Lets the sound library play at its normal speed, but silently.</summary>
internal static class SilentSound
{
    private const string Variable = "ALSOFT_DRIVERS";

    public static void Begin()
    {
        _ = Sdl.SetEnvironment(Variable, "null", 1); // the sound library reads the variable from the native environment
        Environment.SetEnvironmentVariable(Variable, "null");
    }
}

using Microsoft.Xna.Framework.Graphics;

namespace Coppermere.Stage.Desktop.Tests;

/// <summary>Draws for all tests: there can be only one in a process, also one after another.</summary>
[SetUpFixture]
public sealed class OnlyScreen
{
    internal static OffScreen Screen { get; private set; }

    [OneTimeSetUp]
    public void Open()
    {
        Unheard.Begin(); // the framework looks only once for a loudspeaker
        try
        {
            Screen = new();
        }
        catch (NoSuitableGraphicsDeviceException)
        {
            // those who need it say so
        }
    }

    [OneTimeTearDown]
    public void Close() => Screen?.Dispose();
}

/// <summary>For what has to be drawn really. Machines that can't draw leave it out.</summary>
[SingleThreaded]
public abstract class ScreenFixture
{
    private protected static OffScreen Screen => OnlyScreen.Screen;

    [OneTimeSetUp]
    public void AskForScreen()
    {
        if (Screen is null) Assert.Ignore("This machine can't draw.");
    }
}

using Microsoft.Xna.Framework.Graphics;

namespace Coppermere.Stage.Desktop.Tests;

/// <summary>Draws for all tests, because a process can create it only once.</summary>
[SetUpFixture]
public sealed class OnlyScreen
{
    internal static OffScreen Screen { get; private set; }

    [OneTimeSetUp]
    public void Open()
    {
        SilentSound.Begin(); // must come first: the framework looks for a sound device only once
        try
        {
            Screen = new();
        }
        catch (NoSuitableGraphicsDeviceException)
        {
            // tests that need it are skipped
        }
    }

    [OneTimeTearDown]
    public void Close() => Screen?.Dispose();
}

/// <summary>For tests that really draw. They are skipped on computers that can't.</summary>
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

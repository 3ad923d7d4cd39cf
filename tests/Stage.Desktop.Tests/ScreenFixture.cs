using Microsoft.Xna.Framework.Graphics;

namespace Coppermere.Stage.Desktop.Tests;

/// <summary>The off-screen renderer for all tests, because a process can create only one.</summary>
[SetUpFixture]
public sealed class SharedScreen
{
    internal static OffScreen Screen { get; private set; }

    [OneTimeSetUp]
    public void Open()
    {
        SilentSound.Begin(); // must be called before the framework looks for a sound device, which it does only once
        try
        {
            Screen = new();
        }
        catch (NoSuitableGraphicsDeviceException)
        {
            // without graphics, ScreenFixture skips the tests that draw
        }
    }

    [OneTimeTearDown]
    public void Close() => Screen?.Dispose();
}

/// <summary>For tests that really draw. They are skipped on computers that can't.</summary>
[SingleThreaded]
public abstract class ScreenFixture
{
    private protected static OffScreen Screen => SharedScreen.Screen;

    [OneTimeSetUp]
    public void RequireScreen()
    {
        if (Screen is null) Assert.Ignore("This machine can't draw.");
    }
}

using Coppermere.Stage;
using Custom;
using VelModule.Core;

namespace Coppermere.Gallery.Screens;

/// <summary>The screen while the player has to wait: a message, a spinner, and no input.</summary>
internal static class ScreenLockDemo
{
    public static void Show(World world)
    {
        world.Scenes.Active.Root.Add(new Thing("Screen", new Canvas())
        {
            new Thing("Background", Box.Fill(), new Image("bg_village")),
            new TextButton(ButtonStyle.Green, "Wait again", new(340, 100, 0, -460), () => Wait(world).Forget()),
        });
        Wait(world).Forget();
    }

    private static async Task Wait(World world)
    {
        ScreenLock.Lock("Looking for gifts");
        await world.Waits.Seconds(3);
        ScreenLock.Unlock();
    }
}

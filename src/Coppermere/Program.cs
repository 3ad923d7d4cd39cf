using Coppermere;
using Coppermere.Stage;
using Coppermere.Stage.Desktop;
using Coppermere.Storage;

var player = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
Preferences.Current = new(Path.Combine(player, "Coppermere"));
using var window = new StageWindow("Coppermere Match3", Preferences.Current, world =>
{
    StartUp.Run(world);
    GameContent.Open(world);
    GameContent.OpenSounds(world).Forget();
    var mascot = new Thing("Mascot", new Image("mascot"));
    mascot.Add(new Button(() => mascot.JumpTo(default, height: 60, seconds: 1.5f, jumps: 3)));
    world.Scenes.Active.Root.Add(new Thing("Start", new Canvas())
    {
        new Thing("Background", Box.Fill(), new Image("bg_play_village")),
        mascot,
    });
});
return window.Play();

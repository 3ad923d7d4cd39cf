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
    world.Scenes.Active.Root.Add(new Thing("Background", new Sprite(world.Pictures["bg_play_village"])));
    world.Scenes.Active.Root.Add(new Thing("Mascot", new Sprite(world.Pictures["mascot"])));
});
return window.Play();

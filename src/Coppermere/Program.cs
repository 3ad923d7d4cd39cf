using Coppermere;
using Coppermere.Stage;
using Coppermere.Stage.Desktop;
using Coppermere.Storage;

var content = Path.Combine(AppContext.BaseDirectory, "content");
using var window = new StageWindow("Coppermere Match3", Preferences.Current, world =>
{
    StartUp.Run(world);
    world.Pictures.AddFolder(Path.Combine(content, "pictures"));
    var loudspeaker = Loudspeaker.TryOpen(Path.Combine(content, "sounds"));
    loudspeaker?.Preload();
    world.Sounds.Device = loudspeaker;
    world.Scenes.Active.Root.Add(new Thing("Background", new Sprite(world.Pictures["bg_play_village"])));
    world.Scenes.Active.Root.Add(new Thing("Mascot", new Sprite(world.Pictures["mascot"])));
});
window.Run();

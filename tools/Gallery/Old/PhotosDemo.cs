using System.Numerics;
using Coppermere.OldToolkit;
using Coppermere.Stage;
using Custom;
using TWCommon;

namespace Coppermere.Gallery.Old;

/// <summary>Four screenshots of a jumping hedgehog, merged into one picture.</summary>
internal sealed class PhotosDemo : Trait
{
    private const int Width = 180;
    private const int Height = 320;

    private readonly RenderTextureCamera _camera = new() { Width = Width, Height = Height };
    private readonly Thing _album = new("Album", new Box(2 * Width + 44, 2 * Height + 44, 0, 40), new Image("panel_inner")) { Active = false };

    public static void Show(Thing canvas)
    {
        canvas.Add(new Thing("Land", new Image("bg_play_valley_wide")));
        canvas.Add(new Thing("Photos", new PhotosDemo()));
    }

    protected override void OnCreated()
    {
        Thing.Add(_camera);
        Thing.Add(_album);
        TakePhotos().Forget();
    }

    private async Task TakePhotos()
    {
        var hedgehog = new Thing("Hedgehog", new Box(260, 320, -220, -300), new Image("companion_hedgehog") { Shape = ImageShape.Fitted });
        Thing.Add(hedgehog);
        _ = hedgehog.JumpTo(new Vector2(220, -300), 420, 1.2f).With(Ease.Linear);
        var photos = new List<Texture>();
        while (photos.Count < 4)
        {
            await Wait.Seconds(0.28f);
            photos.Add(_camera.BuildTexture2D());
        }
        var all = TWTool.CreateDummyTexture(2 * Width, 2 * Height, Color.Clear);
        TWTool.MergeTexture2D(all, photos, 2, 2);
        _album.Add(new Thing("Photos", Box.Fill(22), new Image(Picture.Of("photos", all))));
        _album.Active = true;
        _album.Index = int.MaxValue;
        _ = _album.ScaleTo(1, 0.4f).From(Vector2.Zero).With(Ease.OutBack);
        _ = _album.TurnTo(-4, 0.4f);
    }
}

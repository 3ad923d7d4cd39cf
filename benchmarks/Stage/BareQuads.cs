/*
 * Converts the corners of a painted frame into rectangles for a sprite batch. The constructor does
 * all conversion and copying of textures, so that Draw only replays the list and its time is that
 * of the sprite batch. The list holds its own values, so the painter can paint other frames
 * afterwards.
 */
using Coppermere.Stage;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Texture = Coppermere.Stage.Texture;

namespace Coppermere.Benchmarks.Stage;

/// <summary>Draws the quads of one frame with only the sprite batch of the graphics framework, to compare the game's renderer with.</summary>
internal sealed class BareQuads : IDisposable
{
    /// <summary>
    /// Scales by 0.0125, which shrinks 720 × 1280 pixels to 9 × 16.
    /// </summary>
    private static readonly Matrix ToSmallTarget = Matrix.CreateScale(9 / 720f);

    private readonly SpriteBatch _batch;
    private readonly Dictionary<Texture, Texture2D> _textures = [];
    private readonly List<(Texture2D Texture, Rectangle Place, Rectangle Source, Microsoft.Xna.Framework.Color Color)> _quads = [];

    public BareQuads(GraphicsDevice device, Painter frame)
    {
        _batch = new(device);
        foreach (var batch in frame.Batches)
        {
            var texture = Copy(device, batch.Texture);
            // Each quad takes four corners, of which the first and the last lie diagonally
            // opposite and so define the rectangle.
            for (var i = batch.Start; i < batch.Start + batch.Count; i += 4)
            {
                var (upperLeft, lowerRight) = (frame.Corners[i], frame.Corners[i + 3]);
                var (size, sourceSize) = ((lowerRight.Place - upperLeft.Place) * 100, lowerRight.Source - upperLeft.Source);
                // The origin moves to the middle (360, 640) at 100 pixels per unit, and Y changes
                // its sign because it grows downwards in a sprite batch. A corner at (-1, 2) lands
                // at (260, 440). Source corners are fractions of the texture's size.
                _quads.Add((
                    texture,
                    new((int)(360 + upperLeft.Place.X * 100), (int)(640 - upperLeft.Place.Y * 100), (int)size.X, (int)-size.Y),
                    new((int)(upperLeft.Source.X * texture.Width), (int)(upperLeft.Source.Y * texture.Height),
                        (int)(sourceSize.X * texture.Width), (int)(sourceSize.Y * texture.Height)),
                    new(upperLeft.Color)));
            }
        }
    }

    public void Draw()
    {
        _batch.Begin(transformMatrix: ToSmallTarget);
        foreach (var (texture, place, source, color) in _quads) _batch.Draw(texture, place, source, color);
        _batch.End();
    }

    public void Dispose()
    {
        _batch.Dispose();
        foreach (var texture in _textures.Values) texture.Dispose();
    }

    /// <summary>
    /// Batches with the same texture share one copy, which stays in the dictionary until Dispose
    /// releases it.
    /// </summary>
    private Texture2D Copy(GraphicsDevice device, Texture texture)
    {
        if (_textures.TryGetValue(texture, out var copy)) return copy;
        copy = new(device, texture.Width, texture.Height);
        copy.SetData(texture.Pixels.ToArray());
        return _textures[texture] = copy;
    }
}

using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Coppermere.Stage.Desktop;

/// <summary>Sends what a painter has gathered to the graphics card.</summary>
public sealed class QuadRenderer : IDisposable
{
    private const int CornersPerQuad = 4;
    private const int IndicesPerQuad = 6;
    private const int ShapeIsThere = 1;
    private const float Nudge = 1f / 64; // pixels: an edge that runs through their middles falls to the same side on the screen and elsewhere

    private static readonly VertexDeclaration CornerLayout = new(
        Marshal.SizeOf<Corner>(),
        new(0, VertexElementFormat.Vector2, VertexElementUsage.Position, 0),
        new(8, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new(12, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0));

    /// <summary>Clearing keeps to it too, which it wouldn't do by itself.</summary>
    private static readonly RasterizerState InViewport = new() { CullMode = CullMode.None, ScissorTestEnable = true };

    private static readonly BlendState Invisible = new() { ColorWriteChannels = ColorWriteChannels.None };
    private static readonly DepthStencilState MarkShape = Stencil(CompareFunction.Always, StencilOperation.Replace);
    private static readonly DepthStencilState ForgetShape = Stencil(CompareFunction.Always, StencilOperation.Zero);
    private static readonly DepthStencilState InsideShape = Stencil(CompareFunction.Equal, StencilOperation.Keep);
    private static readonly DepthStencilState OutsideShape = Stencil(CompareFunction.NotEqual, StencilOperation.Keep);

    // Pictures are baked large and mostly drawn smaller. Half a step towards the larger copy keeps their lines sharp.
    private static readonly SamplerState Crisp = Sampler(TextureAddressMode.Clamp);
    private static readonly SamplerState CrispAndEndless = Sampler(TextureAddressMode.Wrap);

    private readonly GraphicsDevice _device;
    private readonly CardTextures _textures;
    private readonly SpriteEffect _plain;
    private readonly AlphaTestEffect _shape;
    private readonly SpriteBatch _wiper;
    private readonly Texture2D _point;
    private DynamicVertexBuffer? _corners;
    private IndexBuffer? _indices;
    private readonly List<Batch> _batches = []; // of the last picture
    private Corner[] _copy = []; // and its corners
    private Rect _seen; // of the world, in the viewport
    private readonly List<int> _versions = []; // of their textures

    public QuadRenderer(GraphicsDevice device)
    {
        _device = device;
        _textures = new(device);
        _plain = new(device);
        _wiper = new(device);
        _point = new(device, 1, 1);
        _point.SetData([Microsoft.Xna.Framework.Color.White]);
        _shape = new(device) { AlphaFunction = CompareFunction.Greater, ReferenceAlpha = 127 };
    }

    /// <inheritdoc cref="CardTextures.Zoom"/>
    public float Zoom { set => _textures.Zoom = value; }

    /// <inheritdoc cref="CardTextures.AwaitsPicture"/>
    public bool AwaitsPicture => _textures.AwaitsPicture;

    /// <summary>How many corners of a compared picture, from its start, are as they were.</summary>
    public int Calm { get; private set; }

    /// <summary>How many corners of the last picture come before the first that a mask cuts.</summary>
    public int Uncut { get; private set; }

    /// <param name="painter">It has finished a picture.</param>
    /// <param name="pixelsPerUnit">The scale of the world, whose middle lies in the middle of the current viewport.</param>
    public void Draw(Painter painter, float pixelsPerUnit)
    {
        Take(painter);
        DrawPart(pixelsPerUnit, new(_device.Viewport.Width / 2f, _device.Viewport.Height / 2f));
    }

    /// <summary>Brings a finished picture to the card, where any part of it can be drawn then.</summary>
    public void Take(Painter painter)
    {
        _batches.Clear();
        _batches.AddRange(painter.Batches);
        _versions.Clear();
        Uncut = painter.Corners.Length;
        foreach (ref readonly var batch in painter.Batches)
        {
            _versions.Add(batch.Texture.Version);
            if (batch.IsMask) Uncut = Math.Min(Uncut, batch.Start);
        }
        _textures.BeginPicture();
        _textures.Bring(painter.Batches);
        foreach (var batch in _batches) _textures.Get(batch.Texture); // those of other parts are seen too
        if (!painter.Corners.IsEmpty) Load(painter.Corners);
    }

    /// <summary>Draws what lies in the current viewport.</summary>
    /// <param name="pixelsPerUnit">The scale of the world.</param>
    /// <param name="middle">The middle of the world, in pixels from the upper left corner of the viewport.</param>
    /// <param name="from">The first corner: what comes before is there already.</param>
    /// <param name="to">The corner that is no longer drawn.</param>
    public void DrawPart(float pixelsPerUnit, System.Numerics.Vector2 middle, int from = 0, int to = int.MaxValue)
    {
        if (_batches.Count == 0) return;
        var (width, height) = (_device.Viewport.Width, _device.Viewport.Height);
        var toPixels = Matrix.CreateScale(pixelsPerUnit, -pixelsPerUnit, 1) * Matrix.CreateTranslation(middle.X + Nudge, middle.Y + Nudge, 0);
        _plain.TransformMatrix = toPixels;
        _shape.World = toPixels;
        _shape.Projection = Matrix.CreateOrthographicOffCenter(0, width, height, 0, 0, 1);

        _device.SetVertexBuffer(_corners);
        _device.Indices = _indices;
        _device.RasterizerState = InViewport;
        _device.ScissorRectangle = _device.Viewport.Bounds;
        _seen = new(-middle.X / pixelsPerUnit, (middle.Y - height) / pixelsPerUnit, width / pixelsPerUnit, height / pixelsPerUnit);
        var (firstMask, endOfMasks) = (0, 0); // that are still to be drawn
        for (var i = 0; i < _batches.Count; i++)
        {
            var batch = _batches[i];
            if (batch.IsMask)
            {
                if (endOfMasks < i) firstMask = i;
                endOfMasks = i + 1;
                continue;
            }

            var start = Math.Max(batch.Start, from);
            batch = batch with { Start = start, Count = Math.Min(batch.Start + batch.Count, to) - start };
            if (FindSeen(batch, start).Count == 0) continue;
            if (batch.Cut.Mask is not null && firstMask < endOfMasks)
            {
                Wipe(width, height);
                for (; firstMask < endOfMasks; firstMask++) Draw(_batches[firstMask]);
            }
            Draw(batch);
        }
    }

    // Without a graphics card, clearing touches each pixel of the window, however small the viewport is.
    private void Wipe(int width, int height)
    {
        _wiper.Begin(SpriteSortMode.Immediate, Invisible, SamplerState.PointClamp, ForgetShape, InViewport);
        _wiper.Draw(_point, new Rectangle(0, 0, width, height), Microsoft.Xna.Framework.Color.White);
        _wiper.End();
    }

    /// <summary>Tells where a finished picture differs from the one drawn last; false if that may be anywhere.</summary>
    /// <param name="changes">Gets the areas in the world, as they were before and as they are now.</param>
    public bool TryCompare(Painter painter, List<Rect> changes)
    {
        Calm = 0;
        var before = CollectionsMarshal.AsSpan(_batches);
        var now = painter.Batches;
        var (calm, most) = (painter.Corners.Length, Math.Min(before.Length, now.Length));
        var (head, tail) = (0, 0);
        for (; head < most && IsAlike(now[head], head); head++)
            if (!Compare(painter, now[head], before[head], changes, ref calm)) return false;
        for (; tail < most - head && IsAlike(now[^(tail + 1)], before.Length - tail - 1); tail++)
            if (!Compare(painter, now[^(tail + 1)], before[^(tail + 1)], changes, ref calm)) return false;

        // Between them something has come or gone, and nobody can tell what is what.
        var between = default(Rect?);
        if (!Gather(before, head, tail, _copy, now, painter.Corners, ref between)) return false;
        if (!Gather(now, head, tail, painter.Corners, before, _copy, ref between)) return false;
        if (head < now.Length && head + tail < Math.Max(before.Length, now.Length)) calm = Math.Min(calm, now[head].Start); // also if it only went
        if (between is { } area) changes.Add(area);
        Calm = calm;
        return true;

        bool IsAlike(in Batch batch, int i) =>
            batch with { Start = 0 } == _batches[i] with { Start = 0 } && batch.Texture.Version == _versions[i];
    }

    /// <summary>Called once a frame, brings one page after the other to the card, so that none is waited for later.</summary>
    public void Preload(Pictures pictures) => _textures.Preload(pictures);

    public void Dispose()
    {
        _corners?.Dispose();
        _indices?.Dispose();
        _plain.Dispose();
        _shape.Dispose();
        _wiper.Dispose();
        _point.Dispose();
    }

    private void Draw(in Batch batch)
    {
        if (batch.IsMask)
        {
            _device.BlendState = Invisible;
            _device.DepthStencilState = MarkShape;
            _shape.Texture = _textures.Get(batch.Texture);
            _shape.CurrentTechnique.Passes[0].Apply();
        }
        else
        {
            _device.BlendState = BlendState.AlphaBlend;
            _device.DepthStencilState =
                batch.Cut.Mask is null ? DepthStencilState.None : batch.Cut.Side == CutSide.Inside ? InsideShape : OutsideShape;
            _plain.CurrentTechnique.Passes[0].Apply();
            _device.Textures[0] = _textures.Get(batch.Texture);
        }
        _device.SamplerStates[0] = batch.Texture.Repeats ? CrispAndEndless : Crisp;
        for (var (start, count) = FindSeen(batch, batch.Start); count > 0; (start, count) = FindSeen(batch, start + count))
            _device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, start / CornersPerQuad * IndicesPerQuad, count / 2);
    }

    /// <summary>The next corners of a batch whose quads reach into the viewport.</summary>
    private (int Start, int Count) FindSeen(in Batch batch, int from)
    {
        var end = batch.Start + batch.Count;
        while (from < end && !IsSeen(from)) from += CornersPerQuad;
        var to = from;
        while (to < end && IsSeen(to)) to += CornersPerQuad;
        return (from, to - from);

        bool IsSeen(int quad) => AreaOf(_copy.AsSpan(quad, CornersPerQuad)) is var area
            && area.X < _seen.Right && area.Right > _seen.X && area.Y < _seen.Top && area.Top > _seen.Y;
    }

    private static Rect AreaOf(ReadOnlySpan<Corner> quad)
    {
        var (from, to) = (quad[0].Place, quad[0].Place);
        foreach (ref readonly var corner in quad)
            (from, to) = (System.Numerics.Vector2.Min(from, corner.Place), System.Numerics.Vector2.Max(to, corner.Place));
        return new(from.X, from.Y, to.X - from.X, to.Y - from.Y);
    }

    /// <summary>Two batches of the same length; false if they are masks and differ: these may show or hide anything.</summary>
    private bool Compare(Painter painter, in Batch batch, in Batch last, List<Rect> changes, ref int calm)
    {
        for (var i = 0; i < batch.Count; i += CornersPerQuad)
        {
            var now = painter.Corners.Slice(batch.Start + i, CornersPerQuad);
            var before = _copy.AsSpan(last.Start + i, CornersPerQuad);
            if (MemoryMarshal.AsBytes(now).SequenceEqual(MemoryMarshal.AsBytes<Corner>(before))) continue;
            if (batch.IsMask) return false;
            calm = Math.Min(calm, batch.Start + i);
            changes.Add(AreaOf(before));
            changes.Add(AreaOf(now));
        }

        return true;
    }

    /// <summary>
    /// The area that holds all quads between the first batches and the last; false if there is a mask among them that isn't the same
    /// in the other picture.
    /// </summary>
    private static bool Gather(
        ReadOnlySpan<Batch> batches, int head, int tail, ReadOnlySpan<Corner> corners,
        ReadOnlySpan<Batch> others, ReadOnlySpan<Corner> otherCorners, ref Rect? all)
    {
        for (var i = head; i < batches.Length - tail; i++)
        {
            ref readonly var batch = ref batches[i];
            if (batch.IsMask)
            {
                if (IsMask(batches, i - 1) || IsMask(batches, i + 1) || !IsAlone(batch, corners, others, otherCorners)) return false;
                continue; // whatever it cuts, and didn't cut before, lies here too
            }
            for (var quad = batch.Start; quad < batch.Start + batch.Count; quad += CornersPerQuad)
            {
                var area = AreaOf(corners.Slice(quad, CornersPerQuad));
                all = all is { } known ? Union(known, area) : area;
            }
        }

        return true;
    }

    private static bool IsMask(ReadOnlySpan<Batch> batches, int i) => i >= 0 && i < batches.Length && batches[i].IsMask;

    /// <summary>No other shape in the other picture could be taken for this mask.</summary>
    private static bool IsAlone(in Batch mask, ReadOnlySpan<Corner> corners, ReadOnlySpan<Batch> others, ReadOnlySpan<Corner> otherCorners)
    {
        var shape = MemoryMarshal.AsBytes(corners.Slice(mask.Start, mask.Count));
        foreach (ref readonly var other in others)
        {
            if (!other.IsMask || other.Texture != mask.Texture) continue;
            if (!shape.SequenceEqual(MemoryMarshal.AsBytes(otherCorners.Slice(other.Start, other.Count)))) return false;
        }
        return true;
    }

    private static Rect Union(in Rect a, in Rect b)
    {
        var (x, y) = (Math.Min(a.X, b.X), Math.Min(a.Y, b.Y));
        return new(x, y, Math.Max(a.Right, b.Right) - x, Math.Max(a.Top, b.Top) - y);
    }

    private void Load(ReadOnlySpan<Corner> corners)
    {
        if (_copy.Length < corners.Length) Grow(corners.Length);
        corners.CopyTo(_copy);
        _corners!.SetData(_copy, 0, corners.Length, SetDataOptions.Discard);
    }

    private void Grow(int corners)
    {
        var quads = (int)System.Numerics.BitOperations.RoundUpToPowerOf2((uint)corners) / CornersPerQuad;
        _corners?.Dispose();
        _indices?.Dispose();
        _copy = new Corner[quads * CornersPerQuad];
        _corners = new(_device, CornerLayout, _copy.Length, BufferUsage.WriteOnly);
        _indices = new(_device, IndexElementSize.ThirtyTwoBits, quads * IndicesPerQuad, BufferUsage.WriteOnly);
        var indices = new int[quads * IndicesPerQuad];
        for (var i = 0; i < quads; i++)
        {
            var corner = i * CornersPerQuad;
            ReadOnlySpan<int> triangles = [corner, corner + 1, corner + 2, corner + 2, corner + 1, corner + 3];
            triangles.CopyTo(indices.AsSpan(i * IndicesPerQuad));
        }
        _indices.SetData(indices);
    }

    private static SamplerState Sampler(TextureAddressMode beyondEdges) => new()
    {
        Filter = TextureFilter.LinearMipPoint, // two steps at once would cost half as much again
        AddressU = beyondEdges,
        AddressV = beyondEdges,
        MipMapLevelOfDetailBias = -0.5f,
    };

    private static DepthStencilState Stencil(CompareFunction draw, StencilOperation then) => new()
    {
        DepthBufferEnable = false,
        StencilEnable = true,
        StencilFunction = draw,
        StencilPass = then,
        ReferenceStencil = ShapeIsThere,
    };
}

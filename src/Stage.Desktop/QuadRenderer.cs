using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Coppermere.Stage.Desktop;

/// <summary>Draws the quads of a painter with the graphics card.</summary>
public sealed class QuadRenderer : IDisposable
{
    private const int CornersPerQuad = 4;
    private const int IndicesPerQuad = 6;
    private const int MaskValue = 1;
    private const float Nudge = 1f / 64; // shift of all corners in pixels, so that edges through pixel centers are rounded the same way on and off screen

    private static readonly VertexDeclaration CornerLayout = new(
        Marshal.SizeOf<Corner>(),
        new(0, VertexElementFormat.Vector2, VertexElementUsage.Position, 0),
        new(8, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new(12, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0));

    /// <summary>Limits all drawing to the viewport.</summary>
    private static readonly RasterizerState InViewport = new() { CullMode = CullMode.None, ScissorTestEnable = true };

    private static readonly BlendState Invisible = new() { ColorWriteChannels = ColorWriteChannels.None };
    private static readonly DepthStencilState MarkMask = Stencil(CompareFunction.Always, StencilOperation.Replace);
    private static readonly DepthStencilState EraseMask = Stencil(CompareFunction.Always, StencilOperation.Zero);
    private static readonly DepthStencilState InsideMask = Stencil(CompareFunction.Equal, StencilOperation.Keep);
    private static readonly DepthStencilState OutsideMask = Stencil(CompareFunction.NotEqual, StencilOperation.Keep);

    // Pictures are usually drawn smaller than they are baked. A mipmap bias of half a level keeps their lines sharp.
    private static readonly SamplerState Crisp = Sampler(TextureAddressMode.Clamp);
    private static readonly SamplerState CrispAndEndless = Sampler(TextureAddressMode.Wrap);

    private readonly GraphicsDevice _device;
    private readonly GpuTextures _textures;
    private readonly SpriteEffect _pictureEffect;
    private readonly AlphaTestEffect _maskEffect;
    private readonly SpriteBatch _eraser;
    private readonly Texture2D _white;
    private DynamicVertexBuffer? _corners;
    private IndexBuffer? _indices;
    private readonly List<Batch> _batches = []; // batches of the last frame
    private Corner[] _lastCorners = []; // corners (vertices) of the last frame
    private Rect _visible; // part of the world that the viewport shows
    private readonly List<int> _versions = []; // version of each batch's texture, to notice changed pixels

    public QuadRenderer(GraphicsDevice device)
    {
        _device = device;
        _textures = new(device);
        _pictureEffect = new(device);
        _eraser = new(device);
        _white = new(device, 1, 1);
        _white.SetData([Microsoft.Xna.Framework.Color.White]);
        _maskEffect = new(device) { AlphaFunction = CompareFunction.Greater, ReferenceAlpha = 127 };
    }

    /// <inheritdoc cref="GpuTextures.Zoom"/>
    public float Zoom { set => _textures.Zoom = value; }

    /// <inheritdoc cref="GpuTextures.NeedsRedraw"/>
    public bool NeedsRedraw => _textures.NeedsRedraw;

    /// <summary>Number of corners, counted from the background, that the compared frame has in common with the last one.</summary>
    public int UnchangedCorners { get; private set; }

    /// <summary>Number of corners in the last frame that come before the first mask.</summary>
    public int UnmaskedCorners { get; private set; }

    /// <param name="painter">Must have finished a frame.</param>
    /// <param name="pixelsPerUnit">Pixels per world unit. The center of the world is in the center of the current viewport.</param>
    public void Draw(Painter painter, float pixelsPerUnit)
    {
        UploadFrame(painter);
        DrawPart(pixelsPerUnit, new(_device.Viewport.Width / 2f, _device.Viewport.Height / 2f));
    }

    /// <summary>Uploads a finished frame. After that, <see cref="DrawPart"/> can draw any area of it.</summary>
    public void UploadFrame(Painter painter)
    {
        _batches.Clear();
        _batches.AddRange(painter.Batches);
        _versions.Clear();
        UnmaskedCorners = painter.Corners.Length;
        foreach (ref readonly var batch in painter.Batches)
        {
            _versions.Add(batch.Texture.Version);
            if (batch.IsMask) UnmaskedCorners = Math.Min(UnmaskedCorners, batch.Start);
        }
        _textures.BeginFrame();
        _textures.UploadMissing(painter.Batches);
        // Counts all textures of the frame as in use, so that they stay on the graphics card, even if only a part of the frame is drawn.
        foreach (var batch in _batches) _textures.Get(batch.Texture);
        if (!painter.Corners.IsEmpty) Upload(painter.Corners);
    }

    /// <summary>Draws what is in the current viewport.</summary>
    /// <param name="pixelsPerUnit">Pixels per world unit.</param>
    /// <param name="center">Center of the world, in pixels from the upper left corner of the viewport.</param>
    /// <param name="from">First corner to draw.</param>
    /// <param name="to">Corner after the last one to draw.</param>
    public void DrawPart(float pixelsPerUnit, System.Numerics.Vector2 center, int from = 0, int to = int.MaxValue)
    {
        if (_batches.Count == 0) return;
        var (width, height) = (_device.Viewport.Width, _device.Viewport.Height);
        var toPixels = Matrix.CreateScale(pixelsPerUnit, -pixelsPerUnit, 1) * Matrix.CreateTranslation(center.X + Nudge, center.Y + Nudge, 0);
        _pictureEffect.TransformMatrix = toPixels;
        _maskEffect.World = toPixels;
        _maskEffect.Projection = Matrix.CreateOrthographicOffCenter(0, width, height, 0, 0, 1);

        _device.SetVertexBuffer(_corners);
        _device.Indices = _indices;
        _device.RasterizerState = InViewport;
        _device.ScissorRectangle = _device.Viewport.Bounds;
        _visible = new(-center.X / pixelsPerUnit, (center.Y - height) / pixelsPerUnit, width / pixelsPerUnit, height / pixelsPerUnit);
        var (firstMask, endOfMasks) = (0, 0); // batches with masks that haven't been drawn yet: index of the first, and index after the last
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
            if (FindVisible(batch, start).Count == 0) continue;
            if (batch.Clipping.Mask is not null && firstMask < endOfMasks)
            {
                ClearMask(width, height);
                for (; firstMask < endOfMasks; firstMask++) Draw(_batches[firstMask]);
            }
            Draw(batch);
        }
    }

    // Draws over the mask instead of clearing it: without a graphics card, clearing touches every pixel of the window.
    private void ClearMask(int width, int height)
    {
        _eraser.Begin(SpriteSortMode.Immediate, Invisible, SamplerState.PointClamp, EraseMask, InViewport);
        _eraser.Draw(_white, new Rectangle(0, 0, width, height), Microsoft.Xna.Framework.Color.White);
        _eraser.End();
    }

    /// <summary>Finds the differences between a finished frame and the last one. Returns false if they could be anywhere.</summary>
    /// <param name="changes">Receives the changed areas in world coordinates, both old and new.</param>
    public bool TryCompare(Painter painter, List<Rect> changes)
    {
        UnchangedCorners = 0;
        var before = CollectionsMarshal.AsSpan(_batches);
        var now = painter.Batches;
        var (unchanged, shorter) = (painter.Corners.Length, Math.Min(before.Length, now.Length));
        var (head, tail) = (0, 0);
        for (; head < shorter && IsAlike(now[head], head); head++)
            if (!Compare(painter, now[head], before[head], changes, ref unchanged)) return false;
        for (; tail < shorter - head && IsAlike(now[^(tail + 1)], before.Length - tail - 1); tail++)
            if (!Compare(painter, now[^(tail + 1)], before[^(tail + 1)], changes, ref unchanged)) return false;

        // Batches that only one of the two frames has can't be compared, so their whole area counts as changed.
        var between = default(Rect?);
        if (!AddAreas(before, head, tail, _lastCorners, now, painter.Corners, ref between)) return false;
        if (!AddAreas(now, head, tail, painter.Corners, before, _lastCorners, ref between)) return false;
        // The unchanged part of the frame ends where batches were added or removed.
        if (head < now.Length && head + tail < Math.Max(before.Length, now.Length)) unchanged = Math.Min(unchanged, now[head].Start);
        if (between is { } area) changes.Add(area);
        UnchangedCorners = unchanged;
        return true;

        bool IsAlike(in Batch batch, int i) =>
            batch with { Start = 0 } == _batches[i] with { Start = 0 } && batch.Texture.Version == _versions[i];
    }

    /// <summary>Call once per frame. Uploads textures one after the other, so that no frame has to wait for them later.</summary>
    public void Preload(Pictures pictures) => _textures.Preload(pictures);

    /// <inheritdoc cref="GpuTextures.ReleaseAll"/>
    public void ReleaseTextures() => _textures.ReleaseAll();

    public void Dispose()
    {
        _corners?.Dispose();
        _indices?.Dispose();
        _pictureEffect.Dispose();
        _maskEffect.Dispose();
        _eraser.Dispose();
        _white.Dispose();
    }

    private void Draw(in Batch batch)
    {
        if (batch.IsMask)
        {
            _device.BlendState = Invisible;
            _device.DepthStencilState = MarkMask;
            _maskEffect.Texture = _textures.Get(batch.Texture);
            _maskEffect.CurrentTechnique.Passes[0].Apply();
        }
        else
        {
            _device.BlendState = BlendState.AlphaBlend;
            _device.DepthStencilState =
                batch.Clipping.Mask is null ? DepthStencilState.None : batch.Clipping.Side == ClippingSide.Inside ? InsideMask : OutsideMask;
            _pictureEffect.CurrentTechnique.Passes[0].Apply();
            _device.Textures[0] = _textures.Get(batch.Texture);
        }
        _device.SamplerStates[0] = batch.Texture.Repeats ? CrispAndEndless : Crisp;
        for (var (start, count) = FindVisible(batch, batch.Start); count > 0; (start, count) = FindVisible(batch, start + count))
            _device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, start / CornersPerQuad * IndicesPerQuad, count / 2);
    }

    /// <summary>Returns the next corners of a batch whose quads are in the viewport.</summary>
    private (int Start, int Count) FindVisible(in Batch batch, int from)
    {
        var end = batch.Start + batch.Count;
        while (from < end && !IsVisible(from)) from += CornersPerQuad;
        var to = from;
        while (to < end && IsVisible(to)) to += CornersPerQuad;
        return (from, to - from);

        bool IsVisible(int quad) => AreaOf(_lastCorners.AsSpan(quad, CornersPerQuad)) is var area
            && area.X < _visible.Right && area.Right > _visible.X && area.Y < _visible.Top && area.Top > _visible.Y;
    }

    private static Rect AreaOf(ReadOnlySpan<Corner> quad)
    {
        var (from, to) = (quad[0].Place, quad[0].Place);
        foreach (ref readonly var corner in quad)
            (from, to) = (System.Numerics.Vector2.Min(from, corner.Place), System.Numerics.Vector2.Max(to, corner.Place));
        return new(from.X, from.Y, to.X - from.X, to.Y - from.Y);
    }

    /// <summary>Compares two batches of the same length. Returns false if they are different masks, which could show or hide anything.</summary>
    private bool Compare(Painter painter, in Batch batch, in Batch last, List<Rect> changes, ref int unchanged)
    {
        for (var i = 0; i < batch.Count; i += CornersPerQuad)
        {
            var now = painter.Corners.Slice(batch.Start + i, CornersPerQuad);
            var before = _lastCorners.AsSpan(last.Start + i, CornersPerQuad);
            if (MemoryMarshal.AsBytes(now).SequenceEqual(MemoryMarshal.AsBytes<Corner>(before))) continue;
            if (batch.IsMask) return false;
            unchanged = Math.Min(unchanged, batch.Start + i);
            changes.Add(AreaOf(before));
            changes.Add(AreaOf(now));
        }

        return true;
    }

    /// <summary>Adds the area of all quads in batches that the other frame doesn't have. Returns false if a mask among them may have changed.</summary>
    private static bool AddAreas(
        ReadOnlySpan<Batch> batches, int head, int tail, ReadOnlySpan<Corner> corners,
        ReadOnlySpan<Batch> others, ReadOnlySpan<Corner> otherCorners, ref Rect? all)
    {
        for (var i = head; i < batches.Length - tail; i++)
        {
            ref readonly var batch = ref batches[i];
            if (batch.IsMask)
            {
                if (IsMask(batches, i - 1) || IsMask(batches, i + 1) || IsMaskChanged(batch, corners, others, otherCorners)) return false;
                continue; // the mask's own area doesn't have to be added: the quads that it limits are among these batches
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

    /// <summary>Whether the other of two compared frames contains this mask with different corners, for example because the mask has moved.</summary>
    private static bool IsMaskChanged(in Batch mask, ReadOnlySpan<Corner> corners, ReadOnlySpan<Batch> others, ReadOnlySpan<Corner> otherCorners)
    {
        var shape = MemoryMarshal.AsBytes(corners.Slice(mask.Start, mask.Count));
        foreach (ref readonly var other in others)
        {
            if (!other.IsMask || other.Texture != mask.Texture) continue;
            if (!shape.SequenceEqual(MemoryMarshal.AsBytes(otherCorners.Slice(other.Start, other.Count)))) return true;
        }
        return false;
    }

    private static Rect Union(in Rect a, in Rect b)
    {
        var (x, y) = (Math.Min(a.X, b.X), Math.Min(a.Y, b.Y));
        return new(x, y, Math.Max(a.Right, b.Right) - x, Math.Max(a.Top, b.Top) - y);
    }

    private void Upload(ReadOnlySpan<Corner> corners)
    {
        if (_lastCorners.Length < corners.Length) Grow(corners.Length);
        corners.CopyTo(_lastCorners);
        _corners!.SetData(_lastCorners, 0, corners.Length, SetDataOptions.Discard);
    }

    private void Grow(int corners)
    {
        var quads = (int)System.Numerics.BitOperations.RoundUpToPowerOf2((uint)corners) / CornersPerQuad;
        _corners?.Dispose();
        _indices?.Dispose();
        _lastCorners = new Corner[quads * CornersPerQuad];
        _corners = new(_device, CornerLayout, _lastCorners.Length, BufferUsage.WriteOnly);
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
        Filter = TextureFilter.LinearMipPoint, // blending two mipmap levels would take 50% longer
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
        ReferenceStencil = MaskValue,
    };
}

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

    private static readonly VertexDeclaration CornerLayout = new(
        Marshal.SizeOf<Corner>(),
        new(0, VertexElementFormat.Vector2, VertexElementUsage.Position, 0),
        new(8, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new(12, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0));

    private static readonly BlendState Invisible = new() { ColorWriteChannels = ColorWriteChannels.None };
    private static readonly DepthStencilState MarkShape = Stencil(CompareFunction.Always, StencilOperation.Replace);
    private static readonly DepthStencilState InsideShape = Stencil(CompareFunction.Equal, StencilOperation.Keep);
    private static readonly DepthStencilState OutsideShape = Stencil(CompareFunction.NotEqual, StencilOperation.Keep);

    // Pictures are baked large and mostly drawn smaller. Half a step towards the larger copy keeps their lines sharp.
    private static readonly SamplerState Crisp = new()
    {
        Filter = TextureFilter.LinearMipPoint, // two steps at once would cost half as much again
        AddressU = TextureAddressMode.Clamp,
        AddressV = TextureAddressMode.Clamp,
        MipMapLevelOfDetailBias = -0.5f,
    };

    private readonly GraphicsDevice _device;
    private readonly CardTextures _textures;
    private readonly SpriteEffect _plain;
    private readonly AlphaTestEffect _shape;
    private DynamicVertexBuffer? _corners;
    private IndexBuffer? _indices;
    private readonly List<Batch> _batches = []; // of the last picture
    private Corner[] _copy = []; // and its corners
    private int _copied;
    private long _versions;

    public QuadRenderer(GraphicsDevice device)
    {
        _device = device;
        _textures = new(device);
        _plain = new(device);
        _shape = new(device) { AlphaFunction = CompareFunction.Greater, ReferenceAlpha = 127 };
    }

    /// <param name="painter">With a finished picture.</param>
    /// <param name="pixelsPerUnit">Of the world, whose middle lies in the middle of the current viewport.</param>
    public void Draw(Painter painter, float pixelsPerUnit)
    {
        if (painter.Corners.IsEmpty) return;
        _textures.BeginPicture();
        _textures.Bring(painter.Batches);
        Load(painter.Corners);
        var (width, height) = (_device.Viewport.Width, _device.Viewport.Height);
        var toPixels = Matrix.CreateScale(pixelsPerUnit, -pixelsPerUnit, 1) * Matrix.CreateTranslation(width / 2f, height / 2f, 0);
        _plain.TransformMatrix = toPixels;
        _shape.World = toPixels;
        _shape.Projection = Matrix.CreateOrthographicOffCenter(0, width, height, 0, 0, 1);

        _device.SetVertexBuffer(_corners);
        _device.Indices = _indices;
        _device.RasterizerState = RasterizerState.CullNone;
        _batches.Clear();
        _batches.AddRange(painter.Batches);
        _versions = VersionsOf(painter.Batches);
        var followsMask = false;
        foreach (ref readonly var batch in painter.Batches)
        {
            if (batch.IsMask && !followsMask) _device.Clear(ClearOptions.Stencil, Vector4.Zero, 0, 0);
            followsMask = batch.IsMask;
            Draw(batch);
        }
    }

    /// <summary>Whether that very picture was drawn last: then the screen shows it already.</summary>
    public bool HasDrawn(Painter painter) =>
        MemoryMarshal.AsBytes(painter.Corners).SequenceEqual(MemoryMarshal.AsBytes<Corner>(_copy.AsSpan(0, _copied)))
        && painter.Batches.SequenceEqual(CollectionsMarshal.AsSpan(_batches)) && VersionsOf(painter.Batches) == _versions;

    /// <summary>Called once a frame, brings one page after the other to the card, so that none is waited for later.</summary>
    public void Preload(Pictures pictures) => _textures.Preload(pictures);

    public void Dispose()
    {
        _corners?.Dispose();
        _indices?.Dispose();
        _plain.Dispose();
        _shape.Dispose();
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
        _device.SamplerStates[0] = Crisp;
        _device.DrawIndexedPrimitives(
            PrimitiveType.TriangleList, 0, batch.Start / CornersPerQuad * IndicesPerQuad, batch.Count / 2);
    }

    private static long VersionsOf(ReadOnlySpan<Batch> batches)
    {
        var sum = 0L;
        foreach (ref readonly var batch in batches) sum += batch.Texture.Version;
        return sum;
    }

    private void Load(ReadOnlySpan<Corner> corners)
    {
        if (_copy.Length < corners.Length) Grow(corners.Length);
        corners.CopyTo(_copy);
        _copied = corners.Length;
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

    private static DepthStencilState Stencil(CompareFunction draw, StencilOperation then) => new()
    {
        DepthBufferEnable = false,
        StencilEnable = true,
        StencilFunction = draw,
        StencilPass = then,
        ReferenceStencil = ShapeIsThere,
    };
}

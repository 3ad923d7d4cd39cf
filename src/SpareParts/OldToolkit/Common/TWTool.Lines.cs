using Coppermere.OldToolkit;

namespace TWCommon;

/// <summary>Where a band lies beside its line: <see cref="Outer"/> is to the left of the line's direction, <see cref="Inner"/> to the right.</summary>
public enum LineOffset { Centered, Inner, Outer }

/// <summary>Creates meshes for bands along lines and around blocks, with a repeating picture.</summary>
public static partial class TWTool
{
    private const float MinLength = 1e-5f; // vectors shorter than this have no direction
    private const float CornerCut = 0.3f; // how far the middle of a cut corner lies from the original corner along each edge, relative to the radius

    /// <param name="pos">Corners of the line.</param>
    /// <param name="uvScale">Repetitions of the picture for each unit. The line's length is rounded to whole units.</param>
    /// <param name="closed">The last corner equals the first one.</param>
    /// <param name="Loffset">Side on which the band lies, seen from the start of the line: Outer is left, Inner is right.</param>
    public static Mesh? CreateLineMesh(Vector2[] pos, float lineWidth, float uvScale, bool flipY, bool closed, LineOffset Loffset)
    {
        Debugger.Assert(pos.Length > 1, $"TWTool.CreateLineMesh pos lenth fail : {pos.Length}");
        if (pos.Length == 0) return null;
        var last = pos.Length - 1;
        var (vertices, uv, triangles) = (new Vector2[2 * pos.Length], new Vector2[2 * pos.Length], new List<int>());
        var along = TextureOffsetsAlong(pos, uvScale);
        var previousLeft = closed && last > 0 ? LeftOf(pos[last] - pos[last - 1]) : Vector2.Zero;
        for (var i = 0; i <= last; i++)
        {
            var left = i < last ? LeftOf(pos[i + 1] - pos[i]) : Vector2.Zero;
            var outwards = Direction(previousLeft + left) * lineWidth;
            vertices[2 * i] = pos[i] - outwards * (Loffset switch { LineOffset.Outer => 0, LineOffset.Inner => 1, _ => 0.5f });
            vertices[2 * i + 1] = vertices[2 * i] + outwards;
            (uv[2 * i], uv[2 * i + 1]) = (new(along[i], flipY ? 1 : 0), new(along[i], flipY ? 0 : 1));
            if (i < last) triangles.AddRange([2 * i, 2 * i + 3, 2 * i + 2, 2 * i, 2 * i + 1, 2 * i + 3]);
            previousLeft = left;
        }
        return new(vertices, [.. triangles]) { Uv = uv };
    }

    /// <summary>Cuts the right-angled corners of a closed line.</summary>
    public static List<Vector2> MakeRound(List<Vector2> vec, float radius)
    {
        var round = new List<Vector2>();
        for (var i = 0; i < vec.Count; i++)
        {
            var toPrevious = Direction(vec[i == 0 ? vec.Count - 2 : i - 1] - vec[i]);
            var toNext = Direction(vec[i == vec.Count - 1 ? 1 : i + 1] - vec[i]);
            if (Math.Abs(Vector2.Dot(toPrevious, toNext)) >= 0.1f) round.Add(vec[i]);
            else round.AddRange([vec[i] + toPrevious * radius, vec[i] + (toPrevious + toNext) * radius * CornerCut, vec[i] + toNext * radius]);
        }
        return round;
    }

    /// <summary>Creates a frame with round corners along the edges of a rectangle.</summary>
    public static Mesh? CreateBoundMeshFromRect(Rect rc, float lineWidth, float radius, float uvScale, LineOffset Loffset)
    {
        List<Vector2> corners = [new(rc.X, rc.Y), new(rc.X, rc.Top), new(rc.Right, rc.Top), new(rc.Right, rc.Y), new(rc.X, rc.Y)];
        return CreateLineMesh([.. MakeRound(corners, radius)], lineWidth, uvScale, flipY: false, closed: true, Loffset);
    }

    public static Mesh? CreateBoundMeshFromBlocks(
        Point[] blks, float blockSize, float round, float lineWidth, float lineUVScale, LineOffset outsideLineOffset, LineOffset insideLineOffset) =>
        CreateBoundMeshFromBlocks(blks, blockSize, blockSize, round, lineWidth, lineUVScale, outsideLineOffset, insideLineOffset);

    /// <summary>Creates bands along the outlines of connected blocks and of the holes in them.</summary>
    /// <param name="blks">Cells; the middle of cell (0, 0) is the origin of the mesh.</param>
    /// <param name="round">Radius of the corners.</param>
    /// <param name="lineUVScale">See <see cref="CreateLineMesh"/>.</param>
    /// <param name="outsideLineOffset">Whether the band lies inside an outline, outside it, or centered on it.</param>
    /// <param name="insideLineOffset">Whether the band lies inside a hole, outside it, or centered on its edge.</param>
    public static Mesh? CreateBoundMeshFromBlocks(
        Point[]? blks, float blockSizeX, float blockSizeY, float round, float lineWidth, float lineUVScale,
        LineOffset outsideLineOffset, LineOffset insideLineOffset)
    {
        Debugger.Assert(blks is not null, "TWTool.CreateBoundMeshFromBlocks blks is null");
        if (blks is not { Length: > 0 }) return null;
        var (xmax, ymax) = (blks.Max(block => block.X) + 1, blks.Max(block => block.Y) + 1);
        var bands = new List<Mesh>();

        var regions = new byte[xmax, ymax];
        var count = ConnectedComponentLabeling(CreateBitMapFromBlocks(blks, 1, 0, xmax, ymax), regions, xmax, ymax, use8Way: true);
        for (var label = 1; label <= count; label++) Add(regions, label, flipY: false, outsideLineOffset);

        var holes = new byte[xmax, ymax];
        count = ConnectedComponentLabeling(CreateBitMapFromBlocks(blks, 0, 1, xmax, ymax), holes, xmax, ymax, use8Way: false);
        for (var label = 1; label <= count; label++)
            if (!ReachesEdge(holes, label)) Add(holes, label, flipY: true, insideLineOffset);
        return Mesh.Combine(bands);

        void Add(byte[,] labels, int label, bool flipY, LineOffset offset)
        {
            if (CreateEdgePointsForLabel(labels, label) is not { } edge) return;
            var corners = edge.Select(point => new Vector2((point.X + 0.5f) * blockSizeX, (point.Y + 0.5f) * blockSizeY)).ToList();
            if (CreateLineMesh([.. MakeRound(corners, round)], lineWidth, lineUVScale, flipY, closed: true, offset) is { } band) bands.Add(band);
        }
    }

    private static bool ReachesEdge(byte[,] labels, int label)
    {
        var (right, top) = (labels.GetLength(0) - 1, labels.GetLength(1) - 1);
        for (var x = 0; x <= right; x++)
            if (labels[x, 0] == label || labels[x, top] == label) return true;
        for (var y = 0; y <= top; y++)
            if (labels[0, y] == label || labels[right, y] == label) return true;
        return false;
    }

    private static float[] TextureOffsetsAlong(Vector2[] line, float scale)
    {
        var offsets = new float[line.Length];
        for (var i = 1; i < line.Length; i++) offsets[i] = offsets[i - 1] + Vector2.Distance(line[i - 1], line[i]);
        var total = offsets[^1];
        return total == 0 ? offsets : Array.ConvertAll(offsets, offset => (int)(total + 0.5f) * scale * offset / total);
    }

    private static Vector2 LeftOf(Vector2 direction) => Direction(new(-direction.Y, direction.X));

    private static Vector2 Direction(Vector2 vector) => vector.Length() > MinLength ? Vector2.Normalize(vector) : Vector2.Zero;
}

/*
 * Changes the size of the board in two ways: to an entered width and height, or by one row or
 * column at an edge. Both go through Inspector.Resize, wrapped in Try, which turns a refused size
 * into a message.
 */
using Custom;
using static Dovudaz.LevelUtility.ResizeOption;

namespace Dovudaz.View;

/// <summary>Panel for the size of the board.</summary>
public sealed class ResizeComponent : GlobalSettingEditorUI
{
    public static readonly PanelKind Kind = new("Size", "sign_resize", GlobalSettingIndex.NONE, (files, _) => new ResizeComponent(files.Level));

    private const int MaxTiles = 100; // max number of columns, and of rows

    /// <summary>
    /// Entered width and height. They start with the level's size and reach the board only through
    /// Resize, so typing alone changes nothing there.
    /// </summary>
    private int _width;
    private int _height;

    private ResizeComponent(EditInspector inspector) : base(Kind, inspector)
    {
        (_width, _height) = (Level.Width, Level.Height);
        AddRow(
            Cells.Caption("Wide"), Cells.Number(() => _width, width => _width = width, min: 1, MaxTiles, entered: Resize),
            Cells.Caption("High"), Cells.Number(() => _height, height => _height = height, min: 1, MaxTiles, entered: Resize),
            Cells.Space, Cells.Button("Resize", Resize));
        // All four edges share one row of twelve cells, three for each edge.
        AddRow(
        [
            .. AtEdge("left", "column", RemoveLeft, AddLeft), .. AtEdge("right", "column", RemoveRight, AddRight),
            .. AtEdge("top", "row", RemoveTop, AddTop), .. AtEdge("bottom", "row", RemoveBottom, AddBottom),
        ]);
    }

    private void Resize() => Try(() => Inspector.Resize(_width, _height));

    /// <summary>
    /// Catches only InvalidDataException, whose message tells the designer why the size was
    /// refused. Other exceptions pass through to the caller.
    /// </summary>
    private static void Try(Action resize)
    {
        try
        {
            resize();
        }
        catch (InvalidDataException error)
        {
            PopupUtility.ShowMessageBox("The board can't have this size", error.Message, "OK").Forget();
        }
    }

    /// <summary>
    /// Makes the icon of an edge and its two buttons. The words for edge and line go into the
    /// tooltips, and the edge also selects the icon's name, so "left" needs a picture called
    /// "sign_edge_left".
    /// </summary>
    private PanelCell[] AtEdge(string edge, string line, LevelUtility.ResizeOption remove, LevelUtility.ResizeOption add) =>
    [
        Cells.Icon($"sign_edge_{edge}", 18),
        Cells.Button("sign_remove_row", $"Removes a {line} at the {edge}", () => Try(() => Inspector.Resize(remove))),
        Cells.Button("sign_add_row", $"Adds a {line} at the {edge}", () => Try(() => Inspector.Resize(add))),
    ];
}

/*
 * Stores the colors and line directions that levels give to entities; code that needs only a color
 * can read it through IColor.
 */
namespace Dovudaz;

public class ColorParameter : Parameter, IColor
{
    public ColorIndex Color { get; set; }
}

public sealed class TimeBombParameter : ColorParameter
{
    public int TimeCount { get; set; }
}

public sealed class ColorAndLineDirectionParameter : Parameter, IColor
{
    public ColorIndex Color { get; set; }

    public LineDirection LineDirection { get; set; }
}

public sealed class LineDirectionParameter : Parameter
{
    public LineDirection LineDirection { get; set; }
}

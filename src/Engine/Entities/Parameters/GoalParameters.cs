namespace Dovudaz;

public interface IGoal
{
    /// <summary>The goal's number is counted on the board when the level is loaded, not set by the level.</summary>
    bool AutoCalculated { get; set; }

    int Goal { get; set; }
}

public class GoalParameter : Parameter, IGoal
{
    public bool AutoCalculated { get; set; }

    public int Goal { get; set; }
}

public sealed class EntityAndGoalParameter : GoalParameter
{
    public Entity? Entity { get; set; }
}

public sealed class ColorAndGoalParameter : Parameter, IColor, IGoal
{
    public ColorIndex Color { get; set; }

    public bool AutoCalculated { get; set; }

    public int Goal { get; set; }

    public override string ToString() => $"(ColorAndGoalParameter: {Color}, {AutoCalculated}, {Goal})";
}

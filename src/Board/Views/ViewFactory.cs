using Custom;

namespace Dovudaz.View;

/// <summary>Lends the views of entities and goals.</summary>
public static class ViewFactory
{
    /// <param name="parent">Where the view hangs; it stands in the middle of it.</param>
    /// <param name="tile">Where the entity lies, if it does.</param>
    /// <param name="entity">What is shown.</param>
    /// <param name="mode">What for.</param>
    /// <param name="visibleMaxLayer">An editor hides what lies higher.</param>
    public static EntityView CreateEntityView(Thing? parent, Tile? tile, Entity entity, DrawMode mode, Layer visibleMaxLayer = Layer.END)
    {
        var look = PieceLooks.Of(entity);
        var view = Lend<CustomEntityView>(look.View, parent);
        view.Look = look;
        view.OnCreate(tile, entity, mode, visibleMaxLayer);
        return view;
    }

    public static MissionView CreateMissionView(IPlayGameController controller, Mission mission, Thing parent)
    {
        var view = Lend<MissionView>(MissionView.Template, parent);
        (view.Thing.Position, view.Thing.Scale) = (Vector2.Zero, Vector2.One);
        view.OnCreate(CreateGoalPicture(controller, mission, view.Thing), GoalMarks.Of(mission.Index) ?? "");
        return view;
    }

    /// <summary>What a goal asks for, without its number.</summary>
    public static EntityView CreateGoalPicture(IGameController controller, Mission mission, Thing parent)
    {
        var icon = CreateEntityView(parent, null, mission.CreateMissionEntity(controller), DrawMode.MISSION_FOR_PLACEMENT);
        if (MergeGoals.PictureOf(mission) is { } pair) ((CustomEntityView)icon).ShowGoal(pair);
        return icon;
    }

    /// <summary>Made by the template if the pool has none.</summary>
    public static T Lend<T>(Template template, Thing? parent) where T : Recycler
    {
        if (!Pool.Contains(template.Name)) Pool.RegisterPool(template.Name, template);
        return Pool.GetItem<T>(template.Name, parent) ?? throw new InvalidOperationException($"{template.Name} is no {typeof(T).Name}.");
    }
}

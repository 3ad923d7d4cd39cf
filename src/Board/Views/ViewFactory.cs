using Custom;

namespace Dovudaz.View;

/// <summary>Takes the views of entities and goals from the pool.</summary>
public static class ViewFactory
{
    /// <param name="parent">Parent of the view, which is placed at its center.</param>
    /// <param name="tile">Tile of the entity. Null if the entity isn't on a board.</param>
    /// <param name="visibleMaxLayer">In the editor, entities on higher layers are hidden.</param>
    public static EntityView CreateEntityView(Thing? parent, Tile? tile, Entity entity, DrawMode mode, Layer visibleMaxLayer = Layer.END)
    {
        var look = PieceLooks.Of(entity);
        var view = GetFromPool<CustomEntityView>(look.View, parent);
        view.Look = look;
        view.OnCreate(tile, entity, mode, visibleMaxLayer);
        return view;
    }

    public static MissionView CreateMissionView(IPlayGameController controller, Mission mission, Thing parent)
    {
        var view = GetFromPool<MissionView>(MissionView.Template, parent);
        (view.Thing.Position, view.Thing.Scale) = (Vector2.Zero, Vector2.One);
        view.OnCreate(CreateGoalPicture(controller, mission, view.Thing), GoalIcons.Of(mission.Index) ?? "");
        return view;
    }

    /// <summary>Creates the picture of a goal, without the count.</summary>
    public static EntityView CreateGoalPicture(IGameController controller, Mission mission, Thing parent)
    {
        var picture = CreateEntityView(parent, null, mission.CreateMissionEntity(controller), DrawMode.MISSION_FOR_PLACEMENT);
        if (MergeGoals.PictureOf(mission) is { } pairPicture) ((CustomEntityView)picture).ShowGoal(pairPicture);
        return picture;
    }

    /// <summary>Takes a view from the pool. If the pool has none, it is created from the template.</summary>
    public static T GetFromPool<T>(Template template, Thing? parent) where T : Recycler
    {
        if (!Pool.Contains(template.Name)) Pool.RegisterPool(template.Name, template);
        return Pool.GetItem<T>(template.Name, parent) ?? throw new InvalidOperationException($"The template {template.Name} creates no {typeof(T).Name}.");
    }
}

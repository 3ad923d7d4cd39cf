namespace Custom;

/// <summary>Animation and sound for a reward that has landed.</summary>
internal static class Landing
{
    /// <param name="icon">The icon on which the reward has landed.</param>
    public static void Show(Thing icon)
    {
        icon.World.Motions.Stop(icon);
        icon.Scale = Vector2.One;
        icon.PunchScale(new(0.3f), 0.3f, swings: 3);
        EffectHandler.CreateEffect("GainLands", icon);
        icon.World.Sounds.Play("sfx_reward_chest_get_item");
    }
}

namespace Custom;

/// <summary>Animation and sound for a reward that has landed.</summary>
internal static class Landing
{
    /// <param name="icon">The icon on which the reward has landed.</param>
    /// <param name="scale">The icon's normal scale.</param>
    public static void Show(Thing icon, float scale = 1)
    {
        icon.World.Motions.Stop(icon);
        icon.Scale = new(scale);
        icon.PunchScale(new(0.3f), 0.3f, swings: 3);
        EffectHandler.CreateEffect("GainLands", icon);
        icon.World.Sounds.Play("sfx_reward_chest_get_item");
    }
}

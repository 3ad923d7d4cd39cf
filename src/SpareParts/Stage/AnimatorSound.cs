namespace Coppermere.Stage;

/// <summary>Lets clips be heard.</summary>
public static class AnimatorSound
{
    /// <summary>Once in each pass.</summary>
    public static Clip PlaySound(this Clip clip, float time, string clipName) => clip.Call(time, thing => thing.World.Sounds.Play(clipName));
}

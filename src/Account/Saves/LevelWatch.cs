namespace VovUzorudid.Mirrorleaf;

/// <summary>Has the records of levels sent when they change.</summary>
internal sealed class LevelWatch : ILevelListener
{
    public void OnLevelWon(int level, bool isFirstWin) => Upload(level);

    public void OnLevelRated(int level) => Upload(level);

    public void OnLevelLost(int level) => Upload(level);

    private static void Upload(int level)
    {
        MirrorleafHelper.UploadClientData(ULDL.Kind, ULDL.IndexOf(level));
        MirrorleafHelper.UploadClientData(UGD.Kind);
    }
}

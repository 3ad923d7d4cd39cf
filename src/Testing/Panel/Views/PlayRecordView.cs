/*
 * Controls PlayRecordManager and shows what it has recorded. The constructor builds the controls
 * for one state, recording or not, so Start and Stop ask the ProbeboardObject above for a refresh
 * after they change it. Only the two labels follow the manager in each update.
 */
using System.Globalization;

namespace VelModule.Probeboard;

/// <summary>Tab to start and stop the recording of the levels that the tester plays.</summary>
public sealed class PlayRecordView : ProbeboardView
{
    private readonly Label _title;
    private readonly Label _progress;
    private readonly TextField _sheet;

    public PlayRecordView() : base("PlayRecordView", 238)
    {
        AddFrame(0, 104);
        Add(new Thing("Icon", At(26, 22, 58, 58), new Image("sign_record") { Shape = ImageShape.Fitted }));
        _title = Write("", 106, 18, 500, 22);
        _progress = Write("", 106, 50, 500, style: Quiet);
        Write("Sheet", 0, 128, 70, style: Quiet);
        Write($"New rows are added to the table in {FolderOf(PlayRecordManager.Document)}.", 0, 192, 460, 18, Quiet);
        // During a recording the field shows the name in use, and the cover added below keeps it
        // from being edited. Otherwise it proposes a name with the local date.
        _sheet = AddField(
            Manager.IsActive ? Manager.SheetName : string.Create(CultureInfo.InvariantCulture, $"CoppermereMatch3:{DateTime.Now:yyyy-MM-dd}"),
            76, 128, Width - 76);
        if (Manager.IsActive)
        {
            AddDisabledCover(128, RowHeight);
            AddButton("Stop", 478, 188, 150, Stop, "edit_button_red");
        }
        else
        {
            AddButton("Record", 478, 188, 150, Start, "edit_button_green");
        }

        UpdateLabels();
    }

    private static PlayRecordManager Manager => PlayRecordManager.Instance;

    protected override void OnUpdate() => UpdateLabels();

    private void UpdateLabels()
    {
        _title.Text = Manager.IsActive ? "Recording every level you play" : "Recording is off";
        // Stays empty until the manager has a last level, and also remains after a stop for as
        // long as the manager keeps that level.
        _progress.Text = Manager.LastLevel is { } level ? $"{Manager.Rows} so far, last: level {level}" : "";
    }

    private void Start()
    {
        // If the manager refuses the name, the tab is not refreshed, so the tester's text stays in
        // the field above the message.
        if (Manager.StartRecord(_sheet.Text)) Refresh();
        else Write("The sheet needs a name.", 0, 166, 400, 18, GameText.OnRed);
    }

    private void Stop()
    {
        Manager.StopRecord();
        Refresh();
    }

    private void Refresh() => Thing.FindAbove<ProbeboardObject>()?.Refresh();
}

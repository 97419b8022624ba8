using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The piece of a slider's track that stands for a stage. While one stage plays alone, only its piece fills.</summary>
internal sealed class StageTrack
{
    private const float NameRoom = 8;
    private readonly UiComponent piece;
    private readonly KeltoAnimRelationDefinition stage;
    private readonly float from;
    private readonly float to;
    private readonly float gap;
    private readonly bool isNamed;
    private bool isFilled = true;

    /// <param name="piece">Has its name, and a filling for either look.</param>
    /// <param name="stage">What it stands for.</param>
    /// <param name="from">Its begin as a share of the track.</param>
    /// <param name="to">Its end.</param>
    /// <param name="gap">What parts it from the next piece.</param>
    /// <param name="isNamed">Its name stands below it when it fits.</param>
    public StageTrack(UiComponent piece, KeltoAnimRelationDefinition stage, float from, float to, float gap, bool isNamed)
    {
        (this.piece, this.stage, this.from, this.to, this.gap, this.isNamed) = (piece, stage, from, to, gap, isNamed);
        piece.Text = stage.AmChName;
    }

    public void Place(UiSlider slider)
    {
        piece.SetPosition(slider.X + (from * slider.Width), slider.Y + ((slider.Height - piece.Height) / 2)); // the slider is higher in large print
        piece.Width = ((to - from) * slider.Width) - gap;
        piece.Show("title", isNamed && piece.GetChild("title") is UiText name && name.TextWidth <= piece.Width + NameRoom);
    }

    public void Choose(string? number)
    {
        piece.SetControllerIndex("look", stage.AmNo == number ? 1 : 0);
        isFilled = number is null || stage.AmNo == number;
    }

    public void Show(float progress)
    {
        float width = isFilled && to > from ? piece.Width * Math.Clamp((progress - from) / (to - from), 0, 1) : 0;
        piece.GetChild("fill")!.Width = piece.GetChild("thickFill")!.Width = width;
    }
}

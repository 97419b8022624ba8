using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The picture of a view, and the fields for its title, note and folder.</summary>
[CustomGComponent("Notes", "Save")]
public sealed class MarkSaveFgui : GPanel<MarkSaveFunction>
{
    [BindingPath]
    private readonly UiComponent _title = null!;

    [BindingPath]
    private readonly UiInput _note = null!;

    [BindingPath]
    private readonly UiComponent _labels = null!;

    [BindingPath]
    private readonly UiObject _save = null!;

    [BindingPath]
    private readonly UiLoader picture = null!;

    private Texture? shown;

    public override void Dispose()
    {
        base.Dispose();
        shown?.Dispose();
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        MarkSaveWords words = BindingFunction.Words;
        MarkerEntity mark = BindingFunction.Mark;
        var nav = (UiComponent)GetChild("nav")!;
        nav.Write("title", words.Title);
        nav.On("back", BindingFunction.GoBack);
        Write("tip", words.Tip);
        Guard.Follow(this, ShowPicture(BindingFunction.Picture));
        Fill(_title, words.TipTitle, mark.title);
        Fill(_labels, words.ClassifyTip, mark.labels);
        (_note.Prompt, _note.Text) = (words.TipNote, mark.note);
        _save.Text = words.Button;
        _save.OnClick.Set(Save);
    }

    private static UiInput Input(UiComponent field) => (UiInput)field.GetChild("input")!;

    private static void Fill(UiComponent field, string prompt, string text)
    {
        (Input(field).Prompt, Input(field).Text) = (prompt, text);
    }

    private async Task ShowPicture(string file)
    {
        Texture? read = file.Length == 0 ? null : await Task.Run(() => Texture.FromPicture(File.ReadAllBytes(file)));
        if (IsDisposed)
        {
            read?.Dispose();
            return;
        }

        picture.Texture = shown = read;
    }

    private void Save()
    {
        _save.IsEnabled = false;
        BindingFunction.Save(Input(_title).Text ?? "", _note.Text ?? "", Input(_labels).Text ?? "", () =>
        {
            if (!IsDisposed)
            {
                _save.IsEnabled = true;
            }
        });
    }
}

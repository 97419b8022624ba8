using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The fields of a form and its main button, which works once every field is filled. The tab key goes round the fields.
/// </summary>
internal sealed class FormFields
{
    private readonly UiObject button;
    private readonly GInput[] fields;

    public FormFields(UiObject button, Action confirm, params GInput[] fields)
    {
        (this.button, this.fields) = (button, fields);
        button.OnClick.Add(confirm);
        foreach (GInput field in fields)
        {
            UiInput input = field!;
            input.OnChanged.Add(Refresh);
            input.OnKeyDown.Add(context => Turn(context, field));
        }

        Refresh();
    }

    /// <summary>A form may hide some of them.</summary>
    private GInput[] Shown => [.. fields.Where(one => one.IsSeen)];

    private void Refresh() => button.IsEnabled = Shown.All(field => field.text.Length > 0);

    private void Turn(UiEventContext context, GInput from)
    {
        if (context.Data is TypedKey { Key: Key.Tab })
        {
            context.StopPropagation();
            int way = World.Current.Input.IsKeyHeld(Key.LeftShift) ? -1 : 1;
            GInput[] shown = Shown;
            ((UiInput)shown[(Array.IndexOf(shown, from) + way + shown.Length) % shown.Length]!).RequestFocus();
        }
    }
}

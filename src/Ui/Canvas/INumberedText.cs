namespace Kelto.Ui.Canvas;

/// <summary>A text that follows the language, known by its number.</summary>
public interface INumberedText
{
    int ID { get; set; }
}

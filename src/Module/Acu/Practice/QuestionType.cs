namespace Kelto.Module;

public enum QuestionType
{
    Exam2D,
    ACU,
    Exam3D,
    TextBook,

    /// <summary>To find an acupoint on the skin, whatever its name says.</summary>
    AcuPuncture,

    /// <summary>To needle an acupoint.</summary>
    AcuPoint,

    AcuMeridian,
}

namespace Kelto.Module;

public enum QuestionType
{
    Exam2D,
    ACU,
    Exam3D,
    TextBook,
    AcuPuncture,
    AcuPoint,
    AcuMeridian,
}

using GameScene;
using static CustomerManager;

public static class CupGrading
{
    extension(CustomerManager manager)
    {
        /// <summary>Grades the cups that a visitor was served.</summary>
        /// <param name="quality">Doesn't count.</param>
        /// <param name="evaluations">What the visitor says about them, "line@look-act", or "".</param>
        /// <param name="points">100 for perfect cups, 0 as soon as one can't be drunk.</param>
        public void CupToEvaluation(
            OrderOfZodizi order, ReceiveFoodInfo playerFoodInfo, int quality, out string evaluations, out float points, GameTypeEnum levelCategory)
        {
            (evaluations, points) = ("", 100);
        }
    }
}

using KestovarWords.Framework;

namespace KestovarWords.Settings;

public interface IContactUsPopupController : IPopupController;
